#!/usr/bin/env python3
"""Fails where the names or the includes of the code break a rule of the house that no compiler sees in the test build.

- Two files of one program define a type of the same name: the linker would silently take one definition for both.
  A type that only one source file needs belongs into that file's unnamed namespace.
- Two source files of one directory keep the same name for themselves: the release build joins them.
- A header includes one of a higher floor; or a source file does so in a floor that stands alone.
- Two events have one number: who hears one would hear the other.
- docs/features.md lacks the line of a feature, or names what is not there.
- A header of data/ or queries/ serves one feature alone.
- A header serves nobody, and is not listed in src/given.txt.
"""
import collections
import functools
import pathlib
import re
import sys

FLOORS = ("base engine protocol tables framework network platform queries data assets ui render scene battle story "
          "common features startup local_servers app").split()
ALONE = "base engine protocol tables data".split()  # the others also call upwards

NOISE = re.compile(r'//[^\n]*|/\*.*?\*/|R"(\w*)\(.*?\)\1"|"(?:\\.|[^"\\\n])*"|(?<!\w)\'(?:\\.|[^\'\\\n])+\'', re.S)
TOKEN = re.compile(r"\bnamespace\b\s*(?P<space>[\w:]*)\s*\{"
                   r"|^(?:class|struct|enum(?: class)?) (?P<type>\w+)\s*(?:final\s*)?(?::(?!:)[^;{]*)?\{"
                   r"|^(?=(?P<declaration>(?!using |template |extern |namespace |class |struct |enum |static_assert)"
                   r"[A-Za-z][^=({;\n]*?[ *&](?P<name>\w+) ?(?P<rest>\([^()\n]*\)|[=({;\[])))"
                   r"|[{}]", re.M)


@functools.cache
def names_in(path):
    """The full names of the types that other files can see, and what the file keeps for itself."""
    shared, own = [], []
    scopes = []  # the name of a namespace, "" for an unnamed one, None for any other braces
    for token in TOKEN.finditer(NOISE.sub('""', path.read_text())):
        if token[0] == "}":
            scopes.pop()
            continue
        if None not in scopes:
            prefix = "".join(f"{scope}::" for scope in scopes if scope)
            if token["type"]:
                (own if "" in scopes else shared).append(prefix + token["type"])
            elif token["name"] and ("" in scopes or token["declaration"].startswith("static ")):
                own.append(prefix + token["name"] + parameter_types(token["rest"]))
        if token[0].endswith("{"):
            scopes.append(token["space"])
    return shared, own


def parameter_types(rest):
    """What tells overloads apart."""
    return re.sub(r" \w+(?: = [^,)]*)?(?=[,)])", "", rest) if rest.endswith(")") else ""


def sources(folder):
    return [path for path in folder.rglob("*") if path.suffix in (".h", ".cpp")]


def shared_types(folder):
    found = collections.defaultdict(set)
    for path in sources(folder):
        for name in names_in(path)[0]:
            found[name].add(str(path))
    return found


def types_defined_twice():
    game = shared_types(pathlib.Path("src"))
    clashes = {name: files for name, files in game.items() if len(files) > 1}
    for program in [*pathlib.Path().glob("tests/*"), *pathlib.Path().glob("tests/features/*"), *pathlib.Path().glob("bench/*")]:
        if program.name != "features":
            for name, files in shared_types(program).items():
                if len(files := files | game.get(name, set())) > 1:
                    clashes[name] = files
    for name, files in sorted(clashes.items()):
        yield f"{name} is defined in {' and in '.join(sorted(files))}"


def own_names_used_twice():
    found = collections.defaultdict(set)
    for path in pathlib.Path("src").rglob("*.cpp"):
        for name in names_in(path)[1]:
            found[str(path.parent), name].add(path.name)
    for (folder, name), files in sorted(found.items()):
        if len(files) > 1:
            yield f"{name} is a name of both {' and '.join(sorted(files))} in {folder}, which the release build joins"


def aliases_of_two_types():
    found = collections.defaultdict(dict)
    for path in pathlib.Path("src").rglob("*.cpp"):
        for name, meaning in re.findall(r"^using (\w+) = ([^;]+);", path.read_text(), re.M):
            found[str(path.parent), name][meaning.split("::")[-1]] = path.name
    for (folder, name), meanings in sorted(found.items()):
        if len(meanings) > 1:
            yield f"{name} means two things in {' and '.join(meanings.values())} in {folder}, which the release build joins"


def upward_includes():
    for path in sources(pathlib.Path("src")):
        floor = path.parts[1]
        if path.suffix == ".cpp" and floor not in ALONE:
            continue
        mend = ("declare it, and include it in the source file" if path.suffix == ".h" else
                "what commands belongs into its feature" if floor == "data" else "this floor stands alone")
        for included in re.findall(r'^#include "((\w+)/[^"]+)"', path.read_text(), re.M):
            if included[1] in FLOORS[FLOORS.index(floor) + 1:]:
                yield f"{path} includes {included[0]} of a higher floor: {mend}"


def numbers_of_two_events():
    events = collections.defaultdict(list)
    for path in pathlib.Path("src").rglob("*.h"):
        for name, number in re.findall(r"\b(?:Game|Awake)Event<[^;{]*>\s+(\w+)\{\s*(-?\d+)\}", path.read_text()):
            events[number].append(f"{name} in {path}")
    given = pathlib.Path("src/framework/events/given.txt")
    for number, name in re.findall(r"^(-?\d+) (\w+)", given.read_text(), re.M):
        events[number].append(f"{name} in {given}")
    for number, names in events.items():
        if len(names) > 1:
            free = max(map(int, events)) + 1
            yield f"{number} is the number of both {' and '.join(names)}; {free} is free"


def map_of_features():
    lines = dict(re.findall(r"^\| `(\w+)/` (.+)", pathlib.Path("docs/features.md").read_text(), re.M))
    folders = {path.name for path in pathlib.Path("src/features").iterdir()}
    for folder in sorted(folders - lines.keys()):
        yield f"docs/features.md has no line for {folder}/: what players know it by, what to read first, its samples"
    files = {path.stem for path in sources(pathlib.Path("src"))}
    for folder, line in lines.items():
        for name in [*{folder} - folders, *set(re.findall(r"`(\w+)`", line)) - files]:
            yield f"docs/features.md names {name} in the line of {folder}/, and that is not there"


def headers_of_one_feature():
    """What data/common/ says of values is meant for all."""
    users = collections.defaultdict(set)
    for path in sources(pathlib.Path("src")):
        for included in re.findall(r'^#include "((?:data|queries)/[^"]+)"', path.read_text(), re.M):
            if path.relative_to("src").with_suffix("") != pathlib.Path(included).with_suffix(""):
                users[included].add("/".join(path.parts[1:3]) if path.parts[1] == "features" else path.parts[1])
    for header, who in sorted(users.items()):
        if len(who) == 1 and (feature := min(who)).startswith("features/") and not header.startswith("data/common/"):
            yield f"src/{header} serves {feature}/ alone: move it there"


ENTERS = re.compile(r"^\s*(?:static |const |constexpr )*"
                    r"(?:\w*Class|\w*Entry|\w*Entries|\w+Entrance|KeyValueSwitch|Town\w+|SampleReplies)\b", re.M)


def headers_for_nobody():
    """One whose source file enters something works all the same."""
    included = collections.defaultdict(set)
    for path in [*sources(pathlib.Path("src")), *pathlib.Path("tools").glob("*.cpp")]:
        for header in re.findall(r'^#include "([^"]+)"', path.read_text(), re.M):
            included[header].add(path)
    given = pathlib.Path("src/given.txt")
    listed = set(re.findall(r"^(\w\S+)$", given.read_text(), re.M))
    unused = set()
    for path in pathlib.Path("src").rglob("*.h"):
        own = path.with_suffix(".cpp")
        if not included[str(path.relative_to("src"))] - {own} and not (own.exists() and ENTERS.search(own.read_text())):
            unused.add(str(path.relative_to("src")))
    for header in sorted(unused - listed):
        yield f"nobody includes src/{header}: delete it, or list it in {given} where scripts or updates know it by name"
    for header in sorted(listed - unused):
        yield f"{given} lists {header}, which is used or gone: take the line away"


faults = [*types_defined_twice(), *own_names_used_twice(), *aliases_of_two_types(), *upward_includes(),
          *numbers_of_two_events(), *map_of_features(), *headers_of_one_feature(),
          *headers_for_nobody()]
for fault in faults:
    print("error:", fault)
sys.exit(1 if faults else 0)
