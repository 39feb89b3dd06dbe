"""Tables: schema/tables/ becomes generated/tables/, one header a table and one source file a family.

    # What a row is.
    table TableName key column by column, column
      int column, text column, float[] column, int? column, -
      also int field

A line's cells fill the columns in order; `-` is a cell that is not read, and a line may end before an `int?`. `key`
finds one row, `by` all rows with the same value or pair of values. No cell fills an `also` field. A `row` is a type
without a file. The file load_order lists the tables as they are loaded.
"""
import re

from generator.text import comment

TYPES = {"int": ("int", "Int"), "long": ("int64_t", "Long"), "float": ("float", "Float"),
         "double": ("double", "Double"), "text": ("std::string_view", "Text")}


class Column:
    def __init__(self, text, position):
        kind, self.name = text.split()
        self.optional = kind.endswith("?")
        self.position = position
        item, self.kind = TYPES[kind.rstrip("?").removesuffix("[]")]
        is_list = kind.endswith("[]")
        self.type = f"std::span<const {item}>" if is_list else item
        self.kind += "List" * is_list
        self.start = "{}" if is_list else ' = ""' if self.kind == "Text" else " = 0"


class Table:
    def __init__(self, block):
        lines = block.splitlines()
        self.about = [line[2:] for line in lines if line.startswith("#")]
        head, *body = [line for line in lines if not line.startswith("#")]
        match = re.fullmatch(r"(table|row) (\w+)(?: key (\w+))?(?: by (\w+)(?:, (\w+))?)?", head)
        if not match:
            raise SystemExit(f"schema/tables: cannot read \"{head}\"")
        self.has_file = match[1] == "table"
        self.name, self.key, *self.by = match.groups()[1:]
        cells, _, also = " ".join(body).partition(" also ")
        self.columns = [Column(cell, i) for i, cell in enumerate(re.split(r",\s+", cells.strip())) if cell != "-"]
        self.fields = self.columns + [Column(field, 0) for field in re.split(r",\s+", also.strip()) if field]

    @property
    def dao(self):
        return self.name[0].lower() + self.name[1:] + "Dao"

    def header(self):
        fields = "".join(f"  {field.type} {field.name}{field.start};\n" for field in self.fields)
        access = f"\nextern DaoBase<{self.name}> {self.dao};\n" if self.has_file else ""
        return f'#pragma once\n#include "tables/DaoBase.h"\n\n{comment(self.about)}struct {self.name} {{\n{fields}}};\n{access}'

    def shape(self):
        columns = "".join(
            f'    {{"{c.name}", CellKind::{c.kind}, {str(c.optional).lower()}, {c.position}, offsetof({self.name}, {c.name})}},\n'
            for c in self.columns)
        names = [c.name for c in self.columns]
        lookups = [f"&{self.dao}Columns[{names.index(name)}]" if name else "nullptr" for name in (self.key, *self.by)]
        return (f"constexpr TableColumn {self.dao}Columns[] = {{\n{columns}}};\n",
                f'constinit DaoBase<{self.name}> {self.dao}{{{{"{self.name}", {self.dao}Columns, sizeof({self.name}), {", ".join(lookups)}}}}};\n')


def includes(tables):
    return "".join(f'#include "tables/{table.name}.h"\n' for table in tables)


def families(schema):
    for path in sorted((schema / "tables").glob("*.txt")):
        yield path.stem, [Table(block) for block in re.split(r"\n{2,}", path.read_text(encoding="utf-8").strip())]


def read(schema):
    return [table for _, family in families(schema) for table in family]


def generate(schema):
    files = {}
    for name, family in families(schema):
        files.update({f"tables/{table.name}.h": table.header() for table in family})
        family = [table for table in family if table.has_file]
        columns, objects = zip(*(table.shape() for table in family))
        files[f"tables/{name}.cpp"] = f"{includes(family)}\nnamespace {{\n{''.join(columns)}}}\n\n{''.join(objects)}"
    return files
