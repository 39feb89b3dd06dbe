#!/usr/bin/env python3
"""Fails where two files of one program define a type of the same name.

The linker would silently take one definition for both. A type that only one source file needs belongs into that
file's unnamed namespace.
"""
import collections
import pathlib
import re
import sys

NOISE = re.compile(r'//[^\n]*|/\*.*?\*/|R"(\w*)\(.*?\)\1"|"(?:\\.|[^"\\\n])*"|(?<!\w)\'(?:\\.|[^\'\\\n])+\'', re.S)
TOKEN = re.compile(r"\bnamespace\b\s*(?P<space>[\w:]*)\s*\{"
                   r"|^(?:class|struct|enum(?: class)?) (?P<type>\w+)\s*(?:final\s*)?(?::(?!:)[^;{]*)?\{"
                   r"|[{}]", re.M)


def types_in(path):
    """The full names of the types that other files can see."""
    scopes = []  # the name of a namespace; "" within an unnamed one or any other braces
    for token in TOKEN.finditer(NOISE.sub("", path.read_text())):
        if token[0] == "}":
            scopes.pop()
            continue
        if token["type"] and all(scopes):
            yield "::".join(scopes + [token["type"]])
        scopes.append(token["space"] or "")


def definitions(folder):
    found = collections.defaultdict(set)
    for path in folder.rglob("*"):
        if path.suffix in (".h", ".cpp"):
            for name in types_in(path):
                found[name].add(str(path))
    return found


def main():
    game = definitions(pathlib.Path("src"))
    clashes = {name: files for name, files in game.items() if len(files) > 1}
    for program in [*pathlib.Path("tests").iterdir(), *pathlib.Path("bench").iterdir()]:
        for name, files in definitions(program).items():
            if len(files := files | game.get(name, set())) > 1:
                clashes[name] = files
    for name, files in sorted(clashes.items()):
        print(f"{name} is defined in {' and in '.join(sorted(files))}")
    return 1 if clashes else 0


sys.exit(main())
