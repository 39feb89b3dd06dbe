#!/usr/bin/env python3
"""Turns the text in schema/ into C++: generate.py SCHEMA_FOLDER OUTPUT_FOLDER

Each module of tools/generator/ answers the files that it makes, as {path below OUTPUT_FOLDER: text}.
A file is touched only where its text changed, so that a build compiles no more than that. The
paths of all source files are printed: CMake compiles them into the library named by their first folder.
"""
import pathlib
import sys

from generator import constants, messages, registry, tables


def main(schema, out):
    files = {}
    for module in (messages, tables, constants, registry):
        files.update(module.generate(schema))
    for path, text in files.items():
        target = out / path
        if not target.exists() or target.read_text(encoding="utf-8") != text:
            target.parent.mkdir(parents=True, exist_ok=True)
            target.write_text(text, encoding="utf-8")
    for old in out.rglob("*.*"):
        if str(old.relative_to(out)) not in files:
            old.unlink()
    print("\n".join(sorted(path for path in files if path.endswith(".cpp"))))


if len(sys.argv) < 3:
    sys.exit(__doc__)
main(pathlib.Path(sys.argv[1]), pathlib.Path(sys.argv[2]))
