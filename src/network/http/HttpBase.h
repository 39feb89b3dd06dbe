#pragma once
#include <string>

#include "base/Callback.h"
#include "base/OrderedMap.h"

namespace HttpBase {
// Sends a form. `dealDelegate` hears what came back, or what went wrong.
void post(const std::string& url, const OrderedMap<std::string, std::string>& fields,
          Callback<void(const std::string&)> dealDelegate);
}
