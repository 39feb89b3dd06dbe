#pragma once
#include <string>

#include "base/Callback.h"

// Where adverts, links and the customer service lead to: a name, such as "RechargePage", and an argument. What each
// name does stands in one table in AdsCallbackResolver.cpp.
namespace AdsCallbackResolver {
void OnCallback(const std::string& adsName, const std::string& args);

// Whether the player may open that page now; else they are told why not. A row of TablePageOpenRule for the page
// replaces the rules and the switch that are given here.
bool OpenPageWithRule(const std::string& pageName, std::string_view customRule, std::string_view customSwitchCondition,
                      const Callback<void(bool)>& onOpen = {});
}
