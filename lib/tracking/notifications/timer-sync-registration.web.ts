// Without a page a browser only runs the service worker.
export {};
