#pragma once
#include "ui/icons/CommonIcon.h"

namespace CommonMethod {
CommonIcon* GetCommonIcon(Node& parent);  // a new one below it, still empty; none without its template
}
