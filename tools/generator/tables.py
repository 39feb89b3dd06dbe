"""Row classes, key/value classes and the list of all tables: schema/tables/ becomes generated/tables/."""


def generate(schema):
    return {}
