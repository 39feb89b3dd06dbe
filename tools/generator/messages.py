"""Messages, records and enumerations: schema/messages/ becomes generated/protocol/."""


def generate(schema):
    return {}
