#!/usr/bin/env python3
"""Fails where a way of the game leads nowhere, or nothing leads to what was built.

- A feature waits for a switch that has no row of TableSwitchCondition: it would stay closed whatever the server says.
- A page is opened that does not exist. Where the game does not have it yet, the line says so: `// yet to come`.
- A red point is lit, and no dot shows it.
- A page is called by the name of its class, under which it is never found.
- An event is heard that nobody raises. One that only tables or servers name says who: `// raised by ...`.
- A page is opened to answer whoever opens it, and `OpenPage` doesn't know them: after a fight it would answer nobody.
- Nothing opens a page. One that only tables, servers or developers name says who, at its PageClass: `// opened by ...`.
- An item of the bag has a button that does nothing.
- Code plays an effect by name that has no row.
- The "Go" of a task, a pass or an event leads to nobody, or to a page, a feature or a place that does not exist.
- A row names an effect, or an animation of a model or camera, that nothing has: it would show nothing, and nobody is told.
"""
import collections
import pathlib
import re
import sys

from generator import rows

ASKED_SWITCH = re.compile(
    r'(?:SwitchStates|IsModuleForceClose|CreateMessagePropTips|SwitchTipsCreate|GetSystemOpenState|IsFeatureOpen|IsOpenNow'
    r'|IsSwitchedOn|HasOpened|EnterIfOpen|CheckSwitch|RefuseClosed|QuickCombine)\("(\w+)"'
    r'|\b(?:feature|existsWith|switchName) = "(\w+)"|\bSwitch_(\w+)\b(?!")')
OPENED = re.compile(r'\b(?:OpenPage|OpenPageFor|PageWithTab)\((?:\*\w+,)?\s*"([\w/]+)"|\.page = "([\w/]+)"|\{[^{}"]*"\w+", (?:\{[^{}]*\}), "([\w/]+)"\}')
HEARD = re.compile(r"\bOn\(\s*(?:CommonEvent::)?(\w+)\s*,")
ENTERED = re.compile(r'PageClass<(\w+)>\s*\w+\s*(?:\[\])?\s*=?\s*\{[^;]*;')
# Whoever looks for a page or closes it does not open it.
LOOKED_FOR = re.compile(r'(?:\b(?:FindPage|IsOpen|ClosePage|RemoveHistory)\(|[=!]= )"[\w/]+"')
NAME = re.compile(r'"([\w/]+)"')


def without_comments(code):
    return re.sub(r"(^|\s)//.*", r"\1", code, flags=re.M)


class Source:
    def __init__(self, path):
        self.path, self.text = path, path.read_text()
        self.code = without_comments(self.text)

    def place(self, position):
        return f"{self.path}:{self.code.count(chr(10), 0, position) + 1}"

    def says(self, words, found, above=0):
        """Whether a comment on the lines of what was found says so, or on that many lines above."""
        first, last = (self.code.count("\n", 0, position) for position in found.span())
        lines = self.text.split("\n")[max(first - above, 0):last + 1]
        return any(re.search(rf"//.*\b{words}", line, re.I) for line in lines)


SOURCES = [Source(path) for path in sorted(pathlib.Path("src").rglob("*")) if path.suffix in (".h", ".cpp")]
ROWS = [*rows.read(pathlib.Path("content/tables"))]


def switches_without_a_row():
    known = {cells["switchName"] for _, table, cells in ROWS if table == "TableSwitchCondition"}
    known |= {"-", "DefaultAlways"}
    asked = [(source.place(found.start()), next(filter(None, found.groups())))
             for source in SOURCES if source.path.name != "ModuleSwitchType.h" for found in ASKED_SWITCH.finditer(source.code)]
    asked += [(place, cells[column]) for place, table, cells in ROWS for column in ("switchName", "relatedSwitch")
              if column in cells and table != "TableSwitchCondition"]
    for place, name in asked:
        if name not in known:
            yield (f"{place}: the switch {name} has no row of TableSwitchCondition, so it never opens. Give it one beside the "
                   "feature's other rows, with isShow 0 where the game does not have the feature")


def pages():
    """Where each page is entered, by its name, and the names of the pages of a class."""
    entered, of_class = {}, collections.defaultdict(set)
    for source in SOURCES:
        for entry in ENTERED.finditer(source.code):
            for name in first_texts(entry[0]):
                entered[name] = source, entry
                of_class[entry[1]].add(name)
    return entered, of_class


def first_texts(entry):
    """`{"Page", ...}` has one name, `[] = {{"Page", ...}, {"Other", ...}}` has several; what lies deeper is settings."""
    depth, wanted = 0, 2 if "[]" in entry else 1
    for token in re.finditer(r'([{}])|"([\w/]+)"', entry):
        if token[1]:
            depth += 1 if token[1] == "{" else -1
            is_first = token[1] == "{" and depth == wanted
        else:
            if is_first and depth == wanted:
                yield token[2]
            is_first = False


def pages_that_do_not_exist(entered):
    for source in SOURCES:
        for found in OPENED.finditer(source.code):
            name = next(filter(None, found.groups()))
            is_promised = source.says("yet to come", found)
            if name not in entered and not is_promised:
                yield (f"{source.place(found.start())}: the page {name} does not exist. Open another, take the button away, or "
                       "say `// yet to come` there: the player is told so too")
            elif name in entered and is_promised:
                yield f"{source.place(found.start())}: the page {name} exists by now, and is no longer `yet to come`"


def pages_called_by_their_class(entered, of_class):
    """What follows a `{` is a name of something else, like a button's."""
    for source in SOURCES:
        for found in re.finditer(r'[^{\s]\s*"(\w*Page\w*)"', source.code):
            if found[1] in of_class and found[1] not in entered:
                yield (f"{source.place(found.start())}: no page has the name {found[1]}. Its class is entered as "
                       f"{' and '.join(sorted(of_class[found[1]]))}")


def pages_that_nothing_opens(entered, of_class):
    named = set()
    for source in SOURCES:
        code = LOOKED_FOR.sub("", ENTERED.sub("", source.code))
        named.update(NAME.findall(code))
        for page in re.findall(r"(?:OpenPage|OpenPageFor|PageClass)<(\w+)>", code):
            named |= of_class[page]
    for _, _, cells in ROWS:
        for cell in cells.values():
            named.update(re.findall(r"[\w/]+", cell))
    for name, (source, entry) in entered.items():
        if name not in named and not source.says("opened by", entry, above=1):
            yield (f"{source.place(entry.start())}: nothing opens the page {name}. Open it where a player would look for it, or "
                   "say there who does, as in `// Opened by developers`")


def answers_for_nobody():
    """What is told as a page closes is no answer."""
    for source in SOURCES:
        for found in re.finditer(r"\bOpenPage(?:<\w+>)?\([^;]*;", source.code):
            if "{this, &" in re.sub(r"\.onClose\w* = {this, &", "", found[0]):
                yield f"{source.place(found.start())}: the page would come back without whom it answers. Say OpenPageFor(*this, ...)"


def red_points_that_no_dot_shows():
    """A dot names its type or one of the groups above it; `ShowRedPoint` only lights the type."""
    tree = [(place, cells) for place, table, cells in ROWS if table == "TableRedPointRelation"]
    types = {cells["redName"]: cells for _, cells in tree if "redName" in cells}
    lights = re.compile(r"\bShowRedPoint\([^;]*;")
    outlines = " ".join(path.read_text() for path in pathlib.Path("content").rglob("*.page"))
    shown = set(re.findall(r"\bredId=(\d+)", outlines))
    for source in SOURCES:
        shown.update(re.findall(r"\w+", lights.sub("", source.code)))
    for source in SOURCES:
        for found in lights.finditer(source.code):
            for name in re.findall(r"\w+", found[0]):
                cells = types.get(name)
                if cells and cells["upperId"] == "-1" and not {name, cells["redId"]} & shown:
                    yield (f"{source.place(found.start())}: no dot shows the red point {name}. Pin one where it leads "
                           "(`PinRedPoint`), or put its row of TableRedPointRelation below the group of a button")
    for place, cells in tree:
        if "redName" not in cells and cells["upperId"] == "-1" and cells["redId"] not in shown:
            yield f"{place}: no dot shows the red points of the group {cells['redId']}. Give it to a button, or take it away"


def events_that_nobody_raises():
    """Whoever names an event outside of `On` raises it. Tables and servers raise those that carry `SceneEventArgs`."""
    events, named = set(), set()
    for source in SOURCES:
        if source.path.name == "Events.h":
            events.update(re.findall(r"(?:Game|Awake)Event<(?!SceneEventArgs>)[^;{]*>\s+(\w+)\{", source.code))
        else:
            named.update(re.findall(r"\w+", re.sub(r"RemoveEventListener\([^;]*;", "", HEARD.sub("", source.code))))
    for source in SOURCES:
        for found in HEARD.finditer(source.code):
            event = found[1]
            if event in events - named and not source.says("raised by", found):
                yield f"{source.place(found.start())}: nobody raises the event {event}. Raise it, or hear no more of it"


def effects_without_a_row():
    """Those that code plays by name are numbered as an enumeration is."""
    for header, table in ("UIEffectResId.h", "TableUIEffect"), ("CommonEffectResId.h", "TableCommonEffect"):
        catalogue = next(source for source in SOURCES if source.path.name == header)
        known = {next(iter(cells.values())) for _, of, cells in ROWS if of == table}
        missing, number = {}, 0
        for name, value in re.findall(r"(\w+)(?: = (\d+))?\s*[,}]", catalogue.code.partition("{")[2]):
            number = int(value or number + 1)
            if str(number) not in known:
                missing[name] = number
        missing.pop("None")
        for source in SOURCES:
            for found in re.finditer(r"\w+", source.code if source is not catalogue else ""):
                if found[0] in missing:
                    yield (f"{source.place(found.start())}: {table} has no row {missing[found[0]]}, so {found[0]} shows nothing. "
                           "Give it one")


def items_whose_button_does_nothing():
    """The bag lets the player use what is of category 2, in the way of its useShowType, and combine what is of 4."""
    for place, table, cells in ROWS:
        if table != "TableItem" or cells["category"] not in "24":
            continue
        use, column = ("used", "useShowType") if cells["category"] == "2" else ("combined", "combineId")
        if cells.get(column, "0") in ("0", "-"):
            yield f"{place}: {cells['name']} can be {use}, and nothing happens. Fill {column}, or make its category 1"


def goals_without_a_way(entered):
    """A task names a row of TableGameModuleTarget, and that says to what kind of thing the player is sent."""
    def cells_of(table, column):
        return {cells[column]: place for place, of, cells in ROWS if of == table}

    entrance = re.compile(r'"(\w+)",\s*\[.?\]\(const ModuleArguments&|\bPageWithTab\("(\w+)"\)')
    features = {name for source in SOURCES for found in entrance.findall(source.code) for name in found}
    kinds = {"0": ("feature", features), "1": ("page", entered), "2": ("person", cells_of("TableSceneNpc", "id")),
             "3": ("person of type", cells_of("TableSceneNpc", "type")), "4": ("place", cells_of("TableSceneArea", "id"))}
    for place, table, cells in ROWS:
        if table == "TableGameModuleTarget":
            kind, known = kinds[cells["guideType"]]
            if cells["args"].partition(",")[0] not in known:
                yield f"{place}: there is no {kind} {cells['args']}, so \"Go\" leads nowhere. Name one that exists"

    asked = [(place, cells[column]) for place, table, cells in ROWS if table != "TableTeamTarget"
             for column in ("targetId", "moduleTargetId", "jumpId", "jumpto", "cardJumpId") if column in cells]
    asked += [(path, target) for path in pathlib.Path("content").rglob("*.page")
              for found in re.findall(r"\bjumpIds=\[([\d,]+)\]", path.read_text()) for target in found.split(",")]
    asked += [(source.place(found.start()), found[2]) for source in SOURCES
              for found in re.finditer(r"constexpr int (\w+) = (\d+);\s[^}]*\bEnterModule\(\1\b", source.code)]
    targets = cells_of("TableGameModuleTarget", "id")
    for place, target in asked:
        if target not in targets and target not in ("0", "-1", "-"):
            yield f"{place}: TableGameModuleTarget has no row {target}, so \"Go\" leads nowhere. Give it one, or name another"


def names_that_nothing_has():
    """Effects and skills' motions are named by numbers, animations by words."""
    named = collections.defaultdict(list)
    for place, table, cells in ROWS:
        for column, cell in cells.items():
            named[column] += [(place, table, name) for name in cell.split("&&") if name not in ("-", "0", "-1")]

    def names(column, tables=r"\w+"):
        return {name for _, table, name in named[column] if re.fullmatch(tables, table)}

    states = next(source for source in SOURCES if source.path.name == "UnitStates.cpp").code
    flights = {path.stem.rpartition("_")[0] for path in pathlib.Path("content/Animator/cameraAnim").iterdir()}
    animations = names("AniName") | flights | set(re.findall(r'^ +{"(\w+)"', states, re.M))
    effects = names("ParticleId") | names("SceneEffectId") | names("effectId", "Table(Common|UI)Effect")
    motions = names("id", "TableSailorSkillAnimation")
    for kind, known, columns, words in (
            ("animation", animations, r"\w*([aA]ni|[aA]nim)(s|[nN]ames?)?|\w+Action", r"[a-z]\w*"),
            ("motion", motions, "SailorSkillAnimationId", r"\d+"),
            ("effect of a field", names("Id", "TableFeatureEffect"), r"\w*FeatureEffectId", r"\d+"),
            ("effect", effects, r"(?!value|cannon|\w*Feature)\w*([eE]ffects?|[pP]articles?)(I[dD]s?)?|goOn|goOff", r"\d+")):
        for column in filter(re.compile(columns).fullmatch, named):
            for place, _, name in named[column]:
                if re.fullmatch(words, name) and name not in known:
                    yield f"{place}: there is no {kind} {name}, which {column} names. Name one that exists, or add it"


def main():
    entered, of_class = pages()
    faults = [*switches_without_a_row(), *pages_that_do_not_exist(entered), *pages_that_nothing_opens(entered, of_class),
              *pages_called_by_their_class(entered, of_class),
              *answers_for_nobody(), *red_points_that_no_dot_shows(), *events_that_nobody_raises(),
              *names_that_nothing_has(), *effects_without_a_row(), *goals_without_a_way(entered),
              *items_whose_button_does_nothing()]
    for fault in faults:
        print("error:", fault)
    sys.exit(1 if faults else 0)


if __name__ == "__main__":
    main()
