/*
 * Fetches the opening rule of a page by its name.
 */
#pragma once
#include "tables/TablePageOpenRule.h"

struct TablePageOpenRuleBlo {
  static TablePageOpenRule* GetRule(std::string_view pageName) { return tablePageOpenRuleDao.GetById(pageName); }
};
