/*
 * Reads the survival challenge's settings from a table by the number of the enum value, so the
 * enum's order must match the table's ids; text that does not parse gives 0 or white.
 */
#include "features/challenges/survival/BloodSettings.h"

#include "base/Find.h"
#include "base/Parse.h"
#include "tables/Positions.h"
#include "tables/TableBloodChapter.h"
#include "tables/TableBloodConfig.h"

std::string blood::TextOf(BloodSetting setting) {
  return std::string(FieldOr(tableBloodConfigDao.GetById(static_cast<int>(setting)), &TableBloodConfig::value, ""));
}

int blood::NumberOf(BloodSetting setting) { return text::ParseOr(TextOf(setting), 0); }

Color blood::ColorOf(BloodSetting setting) {
  const auto parts = CommonMethod::TryGetVec3(TextOf(setting));
  return parts ? Color{parts->x, parts->y, parts->z, 1} : Color::white;
}

int blood::ChapterCount() { return static_cast<int>(tableBloodChapterDao.CacheList().size()); }
