/*
 * Turns a key into display text by way of the common text table and TransferText.
 */
#include "queries/CommonTextBlo.h"

#include "base/Find.h"
#include "base/Log.h"
#include "tables/TableCommonText.h"
#include "tables/TableTextBlo.h"

std::string CommonTextBlo::GetCommonText(std::string_view key) {
  const auto text = FieldOr(tableCommonTextDao.GetById(key), &TableCommonText::text, {});
  // Only a key that is itself empty may yield nothing without a log entry.
  if (text.empty() && !key.empty()) Log::Error("not exist in commonText table id=[{}]", key);
  return TableTextBlo::TransferText(text);
}
