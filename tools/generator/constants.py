"""Tables of constants: schema/constants/ becomes a class of static fields each, in generated/tables/.

    # What they are for.
    constants TableName
    int name = 3
    text[] name = ["a", "b"]
    float name

The lines of the table's file give their values in this order, which is therefore fixed.
"""
import json
import re

from generator.tables import TYPES
from generator.text import comment


class Constant:
    def __init__(self, line):
        kind, self.name, start = re.fullmatch(r"(\S+) (\w+)(?: = (.+))?", line).groups()
        item, self.kind = TYPES[kind.removesuffix("[]")]
        self.is_list = kind.endswith("[]")
        self.kind += "List" * self.is_list
        self.item = item
        self.type = f"std::span<const {item}>" if self.is_list else item
        self.start = start

    def definition(self, owner):
        if self.start and self.is_list:
            items = ", ".join(json.dumps(item, ensure_ascii=False) for item in json.loads(self.start))
            return (f"constexpr {self.item} {self.name}Start[] = {{{items}}};\n"
                    f"constinit {self.type} {owner}::{self.name} = {self.name}Start;\n")
        start = self.start or ('""' if self.kind == "Text" else "{}")
        return f"constinit {self.type} {owner}::{self.name} = {start};\n"


class Constants:
    def __init__(self, block):
        lines = block.splitlines()
        self.about = [line[2:] for line in lines if line.startswith("#")]
        head, *body = [line for line in lines if not line.startswith("#")]
        self.name = head.removeprefix("constants ")
        self.constants = [Constant(line) for line in body]

    @property
    def dao(self):
        return self.name[0].lower() + self.name[1:] + "Dao"

    def header(self):
        fields = "".join(f"  static {c.type} {c.name};\n" for c in self.constants)
        return (f'#pragma once\n#include "tables/ConstantTable.h"\n\n{comment(self.about)}struct {self.name} {{\n{fields}}};\n\n'
                f"extern ConstantTable {self.dao};\n")

    def source(self):
        definitions = "".join(c.definition(self.name) for c in self.constants)
        entries = "".join(f'    {{"{c.name}", CellKind::{c.kind}, &{self.name}::{c.name}}},\n' for c in self.constants)
        return (f'#include "tables/{self.name}.h"\n\n{definitions}\n'
                f"static constexpr Constant {self.dao}Constants[] = {{\n{entries}}};\n\n"
                f'constinit ConstantTable {self.dao}("{self.name}", {self.dao}Constants);\n')


def read(schema):
    return [Constants(block) for path in sorted((schema / "constants").glob("*.txt"))
            for block in re.split(r"\n{2,}", path.read_text(encoding="utf-8").strip())]


def generate(schema):
    files = {}
    for constants in read(schema):
        files[f"tables/{constants.name}.h"] = constants.header()
        files[f"tables/{constants.name}.cpp"] = constants.source()
    return files
