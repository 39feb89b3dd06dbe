#pragma once
#include "engine/nodes/Node.h"

// An active node by a path whose steps lie at any depth below each other, as the parts of an outline do:
// `FindShown("MailPage/sendBtn")`. None if there is no such one.
Node* FindShown(std::string_view path);
