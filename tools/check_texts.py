#!/usr/bin/env python3
"""Fails where the code asks for a text by a literal key, T("key") or as a tip, that has no row of TableText in content/tables/."""
import pathlib
import re
import sys

ASKED = re.compile(r'(?<![\w.>])(?:T|TableTextBlo::GetText)\(\s*"([^"\\]+)"\s*[,)]|CreateGlobalPopTip\("([^"\\]+)"\)')


def keys_with_rows():
    for path in pathlib.Path("content/tables").rglob("*.rows"):
        column = None
        for line in path.read_text().splitlines():
            cells = re.split(r"\s{2,}|\t+", line.strip())
            if line[:1].isalpha():
                column = cells.index("id") - 1 if cells[0] == "TableText" else None
            elif line[:1].isspace() and column is not None and column < len(cells):
                yield cells[column]


def faults():
    known = set(keys_with_rows())
    for path in sorted(pathlib.Path("src").rglob("*")):
        if path.suffix not in (".h", ".cpp"):
            continue
        code = re.sub(r"(^|\s)//.*", "", path.read_text())
        for asked in ASKED.finditer(code):
            key = asked[1] or asked[2]
            if key not in known:
                yield f'{path}: the text "{key}" has no row of TableText in content/tables/'


found = sorted(set(faults()))
for fault in found:
    print("error:", fault)
sys.exit(1 if found else 0)
