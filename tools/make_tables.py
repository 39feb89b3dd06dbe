#!/usr/bin/env python3
"""Writes all table files of the client: make_tables.py SCHEMA ROWS OUTPUT

A row file (*.rows) names a table and some of its columns, and below them, set in, the cells of each row; whatever
stands two blanks apart is a cell of its own, `-` is an empty one, and `␣` a blank at the end of one:

    TableHero  heroId  heroName  maxStar
               112001  Mira      6

The rows of a table that stands in several files are merged by their keys.
A table of constants takes one such row, which changes some of them. All other cells are empty, and tables that no file
names have no rows. No two files may have a row of the same key: the client would only find the last one.
"""
import heapq
import json
import pathlib
import re
import sys

from generator import constants, rows as row_files, tables

NUMBERS = {"Int": r"-?\d+", "Long": r"-?\d+", "Float": r"-?\d+(\.\d+)?", "Double": r"-?\d+(\.\d+)?"}


class RowFile:
    def __init__(self, path, rows, schema, keys, places):
        self.path, self.rows, self.schema, self.keys, self.places = path, rows, schema, keys, places
        self.table = None
        for number, line in enumerate(path.read_text(encoding="utf-8").splitlines(), 1):
            self.place = f"{path}:{number}"
            cells = row_files.cells(line)
            if not line.strip() or line.startswith("#"):
                continue
            if line[0].isspace():
                self.add(cells)
            else:
                self.start(cells)

    def fail(self, what):
        raise SystemExit(f"{self.place}: {what}")

    def start(self, cells):
        self.table, *self.names = cells
        if self.table not in self.schema:
            self.fail(f"there is no table {self.table}")
        fields = self.schema[self.table]
        for name in self.names:
            if name not in fields:
                self.fail(f"{self.table} has no column {name}")
        self.kinds = [fields[name] for name in self.names]

    def add(self, cells):
        if len(cells) != len(self.names):
            self.fail(f"{len(cells)} cells for {len(self.names)} columns")
        for name, kind, cell in zip(self.names, self.kinds, cells):
            parts = cell.split("&&") if kind.endswith("List") else [cell]
            number = NUMBERS.get(kind.removesuffix("List"))
            if number and cell != "-" and not all(re.fullmatch(number, part) for part in parts):
                self.fail(f'"{cell}" is no number for {name}')
        texts = ["" if cell == "-" else cell.replace("␣", " ") for cell in cells]
        row = dict(zip(self.names, texts))
        self.rows.setdefault(self.table, {}).setdefault(self.path, []).append(row)
        key = self.table, row.get(self.keys.get(self.table))
        other = self.places.setdefault(key, self.place)
        if key[1] and other.rpartition(":")[0] != str(self.path):
            self.fail(f"{self.table} has a row of the key {key[1]} already, in {other}")


def merged(files, key):
    """A game that walks the table meets them in the order of their keys, as in one file."""
    def number(row):
        value = row.get(key, "")
        return int(value) if re.fullmatch(r"-?\d+", value) else 0
    return [*heapq.merge(*files.values(), key=number)]


def table_text(table, rows):
    width = max(column.position for column in table.columns) + 1
    def line(values):
        cells = [""] * width
        for column in table.columns:
            cells[column.position] = values.get(column.name, "")
        return "\t".join(cells)
    lookups = {name: "index" for name in table.by if name} | {table.key: "key"}
    header = [" ".join(table.about), line({c.name: c.name for c in table.columns}),
              line({c.name: c.kind for c in table.columns}), line(lookups), ""]
    return "\n".join(header + [line(row) for row in rows]) + "\n"


def constant_text(block, rows):
    changed = {name: value for row in rows for name, value in row.items()}
    def value(constant):
        if constant.name in changed:
            return changed[constant.name]
        start = json.loads(constant.start) if constant.start else "" if constant.kind.startswith("Text") else 0
        return "&&".join(map(str, start)) if isinstance(start, list) else str(start)
    header = [" ".join(block.about), "name\tvalue", "", "", ""]
    return "\n".join(header + [f"{constant.name}\t{value(constant)}" for constant in block.constants]) + "\n"


def main(schema, row_folder, out):
    files = [table for table in tables.read(schema) if table.has_file]
    blocks = constants.read(schema)
    fields = {table.name: {column.name: column.kind for column in table.columns} for table in files}
    fields |= {block.name: {constant.name: constant.kind for constant in block.constants} for block in blocks}
    keys = {table.name: table.key for table in files}
    rows, places = {}, {}
    for path in sorted(row_folder.glob("**/*.rows")):
        RowFile(path, rows, fields, keys, places)
    out.mkdir(parents=True, exist_ok=True)
    texts = {table.name: table_text(table, merged(rows.get(table.name, {}), table.key)) for table in files}
    texts |= {block.name: constant_text(block, merged(rows.get(block.name, {}), "")) for block in blocks}
    for name, text in texts.items():
        (out / f"{name}.csv").write_text(text, encoding="utf-8")


if __name__ == "__main__":
    if len(sys.argv) < 4:
        sys.exit(__doc__)
    main(*map(pathlib.Path, sys.argv[1:4]))
