package app.zelto.phonestart

import android.app.job.JobParameters
import android.app.job.JobService
import android.content.Context
import android.content.Intent
import android.os.Bundle
import expo.modules.interfaces.taskManager.TaskConsumer
import expo.modules.interfaces.taskManager.TaskInterface
import expo.modules.interfaces.taskManager.TaskManagerUtilsInterface

/** Runs a task of the program once the phone has started. As a job, since Android soon ends what only heard of the start. */
class PhoneStartTask(context: Context?, utils: TaskManagerUtilsInterface?) : TaskConsumer(context, utils) {
  private var task: TaskInterface? = null

  override fun taskType() = "phone-start"

  override fun didRegister(task: TaskInterface) {
    this.task = task
  }

  override fun didUnregister() {
    task = null
  }

  override fun canReceiveCustomBroadcast(action: String?) = action == Intent.ACTION_BOOT_COMPLETED

  override fun didReceiveBroadcast(intent: Intent?) = taskManagerUtils.scheduleJob(context, task, emptyList())

  override fun didExecuteJob(service: JobService, job: JobParameters): Boolean {
    taskManagerUtils.executeTask(task, Bundle()) { service.jobFinished(job, false) }
    return true
  }
}
