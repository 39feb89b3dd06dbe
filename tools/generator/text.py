"""What the generators share."""


def comment(lines):
    return "".join(f"// {line}\n" for line in lines)
