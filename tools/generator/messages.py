"""Messages, records and enumerations: schema/messages/ becomes generated/protocol/.

A line of the schema declares a type; indented lines go on with it, "#" starts a comment that the C++ takes over:

  message NAME ID [-> REPLY] [tracked]: FIELD, FIELD ...    the reply is the server message of the next id if none is named
  record NAME [tracked]: FIELD, FIELD ...
  enum NAME: MEMBER = VALUE, ...

FIELD is "TAG NAME TYPE", then "[]" for a list, "required", or "= MEMBER" for what an enumeration starts with.
"""
import dataclasses
import re

NUMBERS = {"int32": "int32_t", "int64": "int64_t", "bool": "bool", "float": "float", "double": "double"}
TEXTS = {"string", "bytes"}
# Names of the protocol that C++ keeps for itself.
TAKEN = {"friend", "NULL"}


@dataclasses.dataclass
class Field:
    tag: int
    name: str
    type: str
    list: bool
    required: bool
    initial: str


@dataclasses.dataclass
class Type:
    family: str
    name: str
    comment: list
    id: int = 0
    reply: str = ""
    tracked: bool = False
    fields: list = dataclasses.field(default_factory=list)
    members: list = None


def fail(where, line, reason):
    raise SystemExit(f"{where}: {reason}: {line}")


def split(text):
    return [part.strip() for part in re.split(r"[,\n]", text) if part.strip()]


def parse_field(text, where):
    found = re.fullmatch(r"(\d+) (\w+) (\w+)(\[\])?( required)?(?: = (\w+))?", text)
    if not found:
        fail(where, text, "this is no field")
    tag, name, kind, many, required, initial = found.groups()
    return Field(int(tag), name, kind, bool(many), bool(required), initial or "")


def parse_type(family, comment, text, where):
    head, _, body = text.partition(":")
    found = re.fullmatch(r"(?:message (\w+) (\d+)(?: -> (\w+))?|(record|enum) (\w+))( tracked)?", head)
    if not found:
        fail(where, head, "this declares nothing")
    message, number, reply, kind, other, tracked = found.groups()
    made = Type(family, message or other, comment, int(number or 0), reply or "", bool(tracked))
    if kind == "enum":
        made.members = [(name, int(value)) for name, value in (part.split(" = ") for part in split(body))]
    else:
        made.fields = [parse_field(part, where) for part in split(body)]
        if any(a.tag >= b.tag for a, b in zip(made.fields, made.fields[1:])):
            fail(where, made.name, "the tags do not ascend")
    return made


def read(folder):
    """All types by name, in the order of the files."""
    types = {}
    for path in sorted(folder.glob("*.txt")):
        comment, text = [], ""
        for line in path.read_text(encoding="utf-8").split("\n") + [""]:
            if line.startswith(" "):
                text += "\n" + line
                continue
            if text:
                made = parse_type(path.stem, comment, text, path.name)
                if made.name in types:
                    fail(path.name, made.name, "this type is declared twice")
                types[made.name], comment, text = made, [], ""
            if line.startswith("#"):
                comment.append(line[1:].strip())
            elif line:
                text = line
            else:
                comment = []
    check_numbers(types)
    pair_replies(types)
    return types


def check_numbers(types):
    """Of two messages with one number, one would be read as the other."""
    numbered = {}
    for made in types.values():
        if made.id and numbered.setdefault(made.id, made) is not made:
            free = max(other.id for other in types.values()) + 1
            fail(f"{made.family}.txt", made.name, f"{made.id} is {numbered[made.id].name}'s number, and {free} is free")


def pair_replies(types):
    by_id = {made.id: made.name for made in types.values() if made.id}
    for made in types.values():
        if made.name.startswith("CS") and not made.reply:
            following = by_id.get(made.id + 1, "")
            made.reply = following if following.startswith("SC") else ""
        elif made.reply == "none":
            made.reply = ""


def safe(name):
    return name + "_" if name in TAKEN else name


def is_enum(types, field):
    return field.type in types and types[field.type].members is not None


def declaration(types, made, field):
    """The field as a member of its class."""
    is_record = field.type in types and not is_enum(types, field)
    kind = NUMBERS.get(field.type) or ("std::string" if field.type in TEXTS else field.type)
    if any(other.name == field.type for other in made.fields):
        kind = "msg::" + kind
    if is_record:
        kind = f"Ref<{kind}>"
    if field.list:
        kind = f"std::vector<{kind}>"
    elif knows_absence(made, field) and not is_record:
        kind = f"Opt<{kind}>"
    initial = f"{field.type}::{safe(field.initial)}" if field.initial else ""
    return f"  {kind} {safe(field.name)}{{{initial}}};"


def knows_absence(made, field):
    return made.tracked or field.type == "bytes" or field.required and field.type in TEXTS


def rule(made, field):
    if field.list:
        return "List"
    if field.required:
        return "Required"
    return "Tracked" if made.tracked else "Optional"


def table_line(types, made, field):
    """The field as a line of the table that the codec works from."""
    start = f'    {{"{field.name}", {field.tag}, offsetof({made.name}, {safe(field.name)}), '
    if is_enum(types, field):
        initial = f", {field.type}::{safe(field.initial)}" if field.initial else ""
        return start + f"Rule::{rule(made, field)}, enumerations::{field.type}_::Class{initial}}},"
    if field.type in types:
        return start + f"Rule::{rule(made, field)}, {field.type}::Class}},"
    return start + f"Kind::{field.type.capitalize()}, Rule::{rule(made, field)}}},"


def comment_of(made):
    return [f"// {line}" for line in made.comment]


def struct(types, made):
    lines = comment_of(made) + [f"struct {made.name} {{"]
    if made.id:
        lines.append(f"  static constexpr int32_t Id = {made.id};")
    if made.reply:
        lines.append(f"  using Reply = {made.reply};")
    lines.append("  static const MessageClass Class;")
    lines += [declaration(types, made, field) for field in made.fields]
    return lines + ["  UnknownFields extensionObject{};", "};", ""]


def header(types, family):
    own = [made for made in types.values() if made.family == family and made.members is None]
    named = {field.type for made in own for field in made.fields if field.type in types and not is_enum(types, field)}
    named |= {made.reply for made in own if made.reply} | {made.name for made in own}
    lines = ["#pragma once", '#include "protocol/Enumerations.h"', '#include "protocol/MessageClass.h"', "", "namespace msg {"]
    lines += [f"struct {name};" for name in sorted(named)] + [""]
    for made in own:
        lines += struct(types, made)
    return "\n".join(lines + ["}", ""])


def source(types, family, records):
    own = [made for made in types.values() if made.family == family and made.members is None]
    families = {types[field.type].family for made in own for field in made.fields
                if field.type in types and not is_enum(types, field)} | {family}
    lines = [f'#include "protocol/{name}.h"' for name in sorted(families)]
    lines += ['#include "protocol/Families.h"', "", "namespace msg {", "namespace {", "using Kind = MessageClass::Kind;",
              "using Rule = MessageClass::Rule;", "using Field = MessageClass::Field;", ""]
    for made in own:
        if made.fields:
            lines += [f"constexpr Field {made.name}Fields[] = {{"]
            lines += [table_line(types, made, field) for field in made.fields] + ["};"]
    lines += ["}", ""]
    for made in own:
        fields = f"{made.name}Fields" if made.fields else "{}"
        operations = "RecordOperations" if made.name in records else "MessageOperations"
        lines.append(f'constinit const MessageClass {made.name}::Class{{"{made.name}", {made.id}, '
                     f"offsetof({made.name}, extensionObject), {fields}, {operations}<{made.name}>}};")
    messages = [made.name for made in own if made.id]
    lines += ["}", "", f"std::span<const MessageClass* const> {family}_messages() {{"]
    if messages:
        lines += ["  static constexpr const MessageClass* all[] = {"]
        lines += [f"      &msg::{name}::Class," for name in messages] + ["  };", "  return all;"]
    else:
        lines += ["  return {};"]
    return "\n".join(lines + ["}", ""])


def enumerations(types):
    """Each enumeration stands in a namespace of its own: its members are named through it and still are plain numbers."""
    head = ["#pragma once", "#include <cstdint>", "#include <span>", "", "struct EnumerationClass;", "struct EnumName;", "",
            "namespace msg {"]
    body = ['#include "protocol/Enumerations.h"', '#include "protocol/MessageClass.h"', "", "namespace msg::enumerations {"]
    for made in types.values():
        if made.members is None:
            continue
        members = ", ".join(f"{safe(name)} = {value}" for name, value in made.members)
        head += comment_of(made) + [f"namespace enumerations::{made.name}_ {{", f"enum {made.name} : int32_t {{ {members} }};",
                                    "extern const EnumerationClass Class;",
                                    f"std::span<const EnumName> NamesOf({made.name});", "}", f"using enumerations::{made.name}_::{made.name};", ""]
        ordered = sorted(made.members, key=lambda member: member[1])
        body += [f"static constexpr EnumerationClass::Member {made.name}Members[] = {{"]
        body += [f'    {{"{name}", {value}}},' for name, value in ordered]
        body += ["};", f'constinit const EnumerationClass {made.name}_::Class{{"{made.name}", {made.name}Members}};',
                 f"std::span<const EnumName> {made.name}_::NamesOf({made.name}) {{ return {made.name}Members; }}"]
    return "\n".join(head + ["}", ""]), "\n".join(body + ["}", ""])


def op_define(types):
    lines = ["#pragma once", "#include <cstdint>", "", "// The id of every message.", "namespace OpDefine {"]
    lines += [f"constexpr int32_t {made.name} = {made.id};" for made in types.values() if made.id]
    return "\n".join(lines + ["}", ""])


def replies(types):
    """Which message answers which request, for those who meet them by id."""
    requests = sorted((made for made in types.values() if made.reply), key=lambda made: made.id)
    lines = ['#include "protocol/Replies.h"', '#include "protocol/OpDefine.h"', "", "int32_t ReplyId(int32_t request) {",
             "  switch (request) {"]
    lines += [f"    case OpDefine::{made.name}: return OpDefine::{made.reply};" for made in requests]
    return "\n".join(lines + ["    default: return 0;", "  }", "}", ""])


def generate(schema):
    types = read(schema / "messages")
    families = sorted({made.family for made in types.values()})
    records = {field.type for made in types.values() for field in made.fields}
    files = {}
    for family in families:
        files[f"protocol/{family}.h"] = header(types, family)
        files[f"protocol/{family}.cpp"] = source(types, family, records)
    files["protocol/Enumerations.h"], files["protocol/Enumerations.cpp"] = enumerations(types)
    files["protocol/OpDefine.h"] = op_define(types)
    files["protocol/Replies.cpp"] = replies(types)
    families_header = ["#pragma once", '#include "protocol/MessageClass.h"', ""]
    families_header += [f"std::span<const MessageClass* const> {family}_messages();" for family in families]
    families_header += ["", "inline const std::span<const MessageClass* const> messageFamilies[] = {"]
    files["protocol/Families.h"] = "\n".join(families_header + [f"    {family}_messages()," for family in families] + ["};", ""])
    return files
