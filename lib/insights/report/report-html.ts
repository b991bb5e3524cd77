/*
 * Writes a report as one HTML page for printing, with its styles inside. `reportHtml` builds the
 * frame, `sectionHtml` a table or the empty text, and `rowHtml` a table row; each passes the
 * report's texts through `escaped` as it places them.
 */
import type { ReportDoc, ReportRow, ReportSection } from './report-doc';

/** Paper has no theme. A section that no page can hold is broken all the same, between its rows. */
const STYLE = `
@page { size: A4; margin: 16mm; }
body { margin: 0; color: #1c1c1c; font: 11pt/1.4 system-ui, sans-serif; overflow-wrap: anywhere; }
h1 { margin: 0 0 2pt; font-size: 18pt; }
h2 { margin: 0 0 3pt; padding-bottom: 3pt; border-bottom: 1px solid #bbb; font-size: 12pt; break-after: avoid; }
section { margin-bottom: 14pt; break-inside: avoid; }
table { width: 100%; border-collapse: collapse; table-layout: fixed; }
tr { break-inside: avoid; }
tr + tr { border-top: 0.5pt solid #e2e2e2; }
th, td { padding: 3pt 0; vertical-align: top; white-space: pre-line; }
th { box-sizing: border-box; width: 38%; padding-right: 8pt; font-weight: 600; text-align: left; }
.sub { margin: 0 0 16pt; }
.sub, .empty, footer { color: #666; }
footer { margin-top: 24pt; font-size: 9pt; }
`;

/**
 * Must hold every sign that the pattern in `escaped` matches. The single quote isn't among them:
 * texts are placed only between tags, never in an attribute.
 */
const ENTITIES: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' };

/** One page that needs nothing else. The document's texts are plain: they are escaped here, and only here. */
export function reportHtml({ title, subtitle, sections, footer }: ReportDoc): string {
  return `<!DOCTYPE html>
<html>
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${escaped(title)}</title>
<style>${STYLE}</style>
</head>
<body>
<h1>${escaped(title)}</h1>
<p class="sub">${escaped(subtitle)}</p>
${sections.map(sectionHtml).join('\n')}
<footer>${escaped(footer)}</footer>
</body>
</html>`;
}

/**
 * Rows win over `empty`, which is written only when there are none.
 */
function sectionHtml({ title, rows, empty = '' }: ReportSection): string {
  const content =
    rows.length > 0
      ? `<table>${rows.map(rowHtml).join('')}</table>`
      : `<p class="empty">${escaped(empty)}</p>`;
  return `<section><h2>${escaped(title)}</h2>${content}</section>`;
}

function rowHtml({ label, value, detail }: ReportRow): string {
  // Value and detail are joined first and escaped once, as a whole.
  return `<tr><th>${escaped(label)}</th><td>${escaped(detail ? `${value} · ${detail}` : value)}</td></tr>`;
}

function escaped(text: string): string {
  // One pass over the text, so the `&` of a new entity isn't escaped again: `<` becomes `&lt;`,
  // not `&amp;lt;`.
  return text.replace(/[&<>"]/g, (sign) => ENTITIES[sign] ?? sign);
}
