#include "features/guide/SkipNewUserData.h"

#include "base/Find.h"
#include "protocol/common.h"
#include "tables/TableSkipNewUserReward.h"

using Row = TableSkipNewUserReward;

static std::string_view TextOf(bool isNewUser, std::string_view Row::* column) {
  return FieldOr(tableSkipNewUserRewardDao.GetById(isNewUser ? 1 : 2), column, "");
}

std::string_view SkipNewUserData::GetUpTextureIcon(bool isNewUser) { return TextOf(isNewUser, &Row::bgPicture); }

ItemList SkipNewUserData::GetReward(bool isNewUser) {
  return CommonMethod::ParseItemBase(TextOf(isNewUser, &Row::showReward));
}

msg::Ref<msg::ItemBase> SkipNewUserData::GetShowRewardIcon(bool isNewUser) {
  return First(CommonMethod::ParseItemBase(TextOf(isNewUser, &Row::itemIcon)));
}
