#!/usr/bin/env python3
"""Lists the pages that are asked for but missing, and those that no presses from the town reach: list_pages.py [FEATURE]

What presses open it knows from the notes that the check of pages leaves, so the second list is whole only after
`./test --long`. With a feature it lists only what that one misses.
"""
import collections
import pathlib
import re
import sys
import textwrap

TOWN = "TownPage"
NAME = r'\s*"(?:[\w/]*/)?(\w+)"'


def show(title, names):
    if names:
        print(textwrap.fill(f"{title} ({len(names)}): {' '.join(sorted(names))}", 120, subsequent_indent="  "))


feature = sys.argv[1] if len(sys.argv) > 1 else None
entered, own, asked = set(), set(), set()
for path in pathlib.Path("src").rglob("*.cpp"):
    code = path.read_text()
    pages = re.findall(r"PageClass<[^;{]*\{" + NAME, code)
    entered.update(pages)
    if feature is None or feature in path.parts[1:3]:
        own.update(pages)
        asked.update(re.findall(r"\bOpenPage\(" + NAME + r"\s*[,)]", code))

opens = collections.defaultdict(set)
for notes in pathlib.Path("build/dev/page_notes").glob("*"):
    for verb, page in (line.split(" ", 1) for line in notes.read_text().splitlines()):
        if verb == "opens":
            opens[notes.name].add(page)
        elif notes.name in own:
            asked.add(page.rpartition("/")[2])
show("Pages that are asked for but missing", asked - entered)

if feature is None:
    reached, waiting = set(), {TOWN}
    while waiting:
        reached |= waiting
        waiting = set().union(*(opens[page] for page in waiting)) - reached
    show("Pages that no presses from the town reach", entered - reached)
    visited = {
        page.rpartition("/")[2] for file in pathlib.Path("build/dev/reached_pages").glob("*") for page in file.read_text().split()
    }
    show("Pages that the random player never reached", entered - visited)
