"""The list of all tables, in the order of schema/tables/load_order, to which a new table is added."""
from generator import constants, tables


def generate(schema):
    rows = [table for table in tables.read(schema) if table.has_file]
    found = {table.name: table for table in rows + constants.read(schema)}
    order = (schema / "tables" / "load_order").read_text(encoding="utf-8").split()
    if different := set(order) ^ set(found):
        raise SystemExit(f"schema/tables/load_order and the tables differ in {', '.join(sorted(different))}")
    objects = "".join(f"    &{found[name].dao},\n" for name in order)
    return {"tables/AllTables.cpp":
            f'{tables.includes([found[name] for name in order])}#include "tables/TableDataManager.h"\n\n'
            f"static constexpr TableFile* all[] = {{\n{objects}}};\n\n"
            f"std::span<TableFile* const> TableDataManager::All() {{ return all; }}\n"}
