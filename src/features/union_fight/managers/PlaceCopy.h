#pragma once
#include <string>

class Node;

// A copy of a template at its parent's place, which keeps the template loaded while it is there itself. None if there
// is no such template.
Node* PlaceCopy(const std::string& path, Node* parent);
