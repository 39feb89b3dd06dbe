"""Row files (*.rows): what tools/make_tables.py says of them."""
import re


def cells(line):
    """A no-break space at the end of a cell belongs to it."""
    return re.split(r" {2,}|\t+", line.strip(" \t"))


def read(folder):
    """All rows below it, each as its place, its table and {column: cell}."""
    for path in sorted(folder.rglob("*.rows")):
        for number, line in enumerate(path.read_text(encoding="utf-8").splitlines(), 1):
            if line[:1].isalpha():
                table, *columns = cells(line)
            elif line.strip() and line[0].isspace():
                yield f"{path}:{number}", table, dict(zip(columns, cells(line)))
