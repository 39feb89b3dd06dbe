#include "features/social_zone/SocialZoneTools.h"

#include "base/Clock.h"
#include "base/Text.h"
#include "engine/text/Text.h"
#include "features/chat/ExpressionInputAssembly.h"
#include "features/friends/FriendData.h"
#include "features/social_zone/Events.h"
#include "features/social_zone/moods/SocialZoneHeadIcon.h"
#include "framework/time/ServerTimerTool.h"
#include "tables/TableSocialConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/tweens/UGUITweens.h"

namespace SocialZoneTools {
int GetBP3CharLength(char32_t character) {
  return character > 0xFFFF ? 4 : TableTextBlo::GetBP3CharLength(static_cast<char16_t>(character));
}
int GetBP3StringLength(std::string_view text) { return TableTextBlo::GetBP3StringLength(text); }

std::string_view BeginningOf(std::string_view text, int limit) {
  std::string_view rest = text;
  while (!rest.empty()) {
    std::string_view behind = rest;
    limit -= GetBP3CharLength(text::TakeCharacter(behind));
    if (limit < 0) break;
    rest = behind;
  }
  return text.substr(0, text.size() - rest.size());
}

std::string GetStringAfterLimited(const std::string& text, int limit) {
  const std::string_view kept = BeginningOf(text, limit);
  return kept.size() == text.size() ? text : std::string(kept) + "...";
}

std::string TimeText(int64_t time) {
  constexpr int64_t lastTime = 250'000'000'000'000;
  if (time < 0 || time > lastTime) return "";
  return ServerTimerTool::Java2CSTimeLocale(time).Text(T("TESSALY_DATE_TIME_FOTMAT"));
}

std::vector<int64_t> FriendIds() {
  std::vector<int64_t> all;
  for (const auto& [id, contacter] : FriendData::GetFriendData().contacters.ContacterDic()) {
    if (contacter.IsFriend()) all.push_back(id);
  }
  return all;
}

void FillHeadUserInfo(const msg::HeadUserInfo& userInfo, Text& nameText, Text* signText, SocialZoneHeadIcon* headIcon,
                      int signLimit) {
  nameText.SetText(userInfo.name);
  if (signText) signText->SetText(GetStringAfterLimited(userInfo.introduceTxt, signLimit));
  if (headIcon) headIcon->SetUserInfo(userInfo, true);
}

static std::string PlayerLink(int64_t userId) {
  return GenerateLinkFormatStr(CommonEvent::ON_TESSALY_CLICK_PLAYER_NAME, {fmt::to_string(userId)});
}

std::string GetForwardText(const msg::Blog& blog) {
  std::string chain;
  for (const auto& forward : blog.forwardHistoryes) {
    chain += T("TESSALY_FORWARD_HISTORY", PlayerLink(forward->forwardUserId), forward->forwardUserInfo->name,
               forward->content);
  }
  return chain;
}

std::string GetZanList(const std::vector<msg::Ref<msg::SimpleUserInfo>>& userInfos, bool expanded) {
  const auto most = expanded ? userInfos.size() : static_cast<size_t>(std::max(TableSocialConfig::spaceZanNum, 0));
  std::vector<std::string> names;
  for (const auto& user : userInfos | std::views::take(most))
    names.push_back(T("TESSALY_MOOD_LIKE_PLAYER", PlayerLink(user->userId), user->name));
  return text::Join(names, T("TESSALY_MOOD_LIKE_COMMA"));
}

std::string TranslateHyperStr(const std::string& text) { return ExpressionInputAssembly::GetAssemblyItemString(text); }

std::string GenerateLinkFormatStr(int eventid, const std::vector<std::string>& args) {
  return fmt::format("{};{}", eventid, text::Join(args, ","));
}
std::string GenerateLinkFormatStrEx(int eventid, const std::string& showContent, const std::vector<std::string>& args) {
  return fmt::format("<link=\"{}\">{}</link>", GenerateLinkFormatStr(eventid, args), showContent);
}

Routine Celebrate(Handle<Node> mark) {
  constexpr float seconds = 0.35f, growth = 1.8f;
  mark->SetLocalScale(Vec3::one);
  mark->SetActive(true);
  co_await UGUITweenScale::Begin(*mark, seconds, Vec3::one * growth).Ended();
  if (mark) mark->SetActive(false);
}

Routine MoveObjectSmooth(Handle<Rect> obj, Vec2 delta) {
  constexpr float near = 0.01f, time = 0.1f;
  Vec2 moved, speed;
  while (obj && Length(delta - moved) > near) {
    const Vec2 before = moved;
    moved = SmoothDamp(moved, delta, speed, time, TheClock().delta);
    obj->SetAnchored(obj->Anchored() + moved - before);
    co_await NextFrame();
  }
}
}
