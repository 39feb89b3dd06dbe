#!/usr/bin/env python3
"""Lists the pages that no presses from the town reach, and those that the random player never saw.

Both are known from the notes that `./test --long` leaves.
"""
import collections
import pathlib
import textwrap

from check_ways import pages

TOWN = "TownPage"


def show(title, names):
    if names:
        print(textwrap.fill(f"{title} ({len(names)}): {' '.join(sorted(names))}", 120, subsequent_indent="  "))


def class_name(page):
    return page.rpartition("/")[2]


entered = {class_name(page) for page in pages()[0]}
opens = collections.defaultdict(set)
for notes in pathlib.Path("build/dev/page_notes").glob("*"):
    opens[notes.name].update(notes.read_text().splitlines())

reached, waiting = set(), {TOWN}
while waiting:
    reached |= waiting
    waiting = set().union(*(opens[page] for page in waiting)) - reached
show("Pages that no presses from the town reach", entered - reached)

visited = {class_name(page) for file in pathlib.Path("build/dev/reached_pages").glob("*") for page in file.read_text().split()}
show("Pages that the random player never reached", entered - visited)
