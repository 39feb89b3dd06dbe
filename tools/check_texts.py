#!/usr/bin/env python3
"""Fails where a player would read of something that content/tables/ has no row of.

- The code asks for a text by a literal key, T("key") or as a tip, that has no row of TableText.
- A text tells a constant that no row sets: it would say "0".
"""
import pathlib
import re
import sys

from generator import constants, rows

ASKED = re.compile(r'(?<![\w.>])(?:T|TableTextBlo::GetText)\(\s*"([^"\\]+)"\s*[,)]|CreateGlobalPopTip\("([^"\\]+)"\)')
TOLD = re.compile(r"\b(?:T|Format|Thousands|to_string)(?=(\((?:[^()]|\((?:[^()]|\([^()]*\))*\))*\)))")
CONSTANT = re.compile(r"\b(Table\w+)::(\w+)\b(?! *[<>=]=?| \?)")


def texts_without_a_row(code, known):
    for asked in ASKED.finditer(code):
        key = asked[1] or asked[2]
        if key not in known:
            yield f'the text "{key}" has no row of TableText in content/tables/'


def constants_without_a_row(code, unset):
    for told in TOLD.finditer(code):
        for constant in CONSTANT.finditer(told[1]):
            if constant.groups() in unset:
                yield f"a text tells {constant[0]}, which no row of {constant[1]} sets. Give it one in content/tables/"


def main():
    known, set_by_rows = set(), set()
    for _, table, cells in rows.read(pathlib.Path("content/tables")):
        if table == "TableText":
            known.add(cells["id"])
        set_by_rows.update((table, column) for column in cells)
    unset = {(block.name, constant.name) for block in constants.read(pathlib.Path("schema"))
             for constant in block.constants if not constant.start} - set_by_rows
    found = set()
    for path in sorted(pathlib.Path("src").rglob("*")):
        if path.suffix in (".h", ".cpp"):
            code = re.sub(r"(^|\s)//.*", "", path.read_text())
            found.update(f"{path}: {fault}" for fault in [*texts_without_a_row(code, known), *constants_without_a_row(code, unset)])
    for fault in sorted(found):
        print("error:", fault)
    sys.exit(1 if found else 0)


main()
