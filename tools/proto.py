"""The schema as a protobuf definition, for tests and measurements that ask the official library for a second opinion.

  python3 tools/proto.py SCHEMA_FOLDER [NAME ...]    prints the named messages and what they hold, or everything
"""
import pathlib
import sys

from generator import messages


def closure(types, names):
    found, waiting = set(), list(names)
    while waiting:
        name = waiting.pop()
        if name in types and name not in found:
            found.add(name)
            waiting += [field.type for field in types[name].fields]
    return found


def label(field):
    """A required field looks the same in bytes, and the official library would refuse a message without it."""
    return "repeated" if field.list else "optional"


def definition(types, made):
    """An enumeration stands in a message of its own, since its members would collide with those of others."""
    if made.members is not None:
        members = sorted(made.members, key=lambda member: member[1] != 0)  # the first is what a field starts with
        values = [value for _, value in members]
        alias = "option allow_alias = true; " if len(set(values)) < len(values) else ""
        listed = " ".join(f"{name} = {value};" for name, value in members)
        return f"message {made.name}_ {{ enum {made.name} {{ {alias}{listed} }} }}"
    fields = []
    for field in made.fields:
        kind = f"{field.type}_.{field.type}" if messages.is_enum(types, field) else field.type
        default = f" [default = {field.initial}]" if field.initial else ""
        fields.append(f"  {label(field)} .{kind} {field.name} = {field.tag}{default};" if field.type in types else
                      f"  {label(field)} {kind} {field.name} = {field.tag};")
    return "\n".join([f"message {made.name} {{"] + fields + ["}"])


def main(schema, *names):
    types = messages.read(pathlib.Path(schema) / "messages")
    wanted = closure(types, names) if names else types
    print('syntax = "proto2";\npackage reference;')
    print("\n".join(definition(types, made) for name, made in types.items() if name in wanted).replace(" .", " .reference."))


if len(sys.argv) < 2:
    sys.exit(__doc__)
main(*sys.argv[1:])
