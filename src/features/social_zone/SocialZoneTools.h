#pragma once
#include "engine/layout/Rect.h"
#include "engine/routines/Routine.h"
#include "protocol/social_zone.h"

class SocialZoneHeadIcon;
class Text;

// A row of a list that is loaded page by page. At its end stands what asks for more.
template <class T>
struct SocialZoneListItem {
  enum class Type { LoadMore, LoadEnd, Item };
  Type type = Type::Item;
  msg::Ref<T> data{};
};

// What the zone's pages share.
namespace SocialZoneTools {
// Widths: what is beyond the Latin letters counts twice, and an emoji four times.
int GetBP3CharLength(char32_t character);
int GetBP3StringLength(std::string_view text);
std::string_view BeginningOf(std::string_view text, int limit);  // as much as fits
std::string GetStringAfterLimited(const std::string& text, int limit);

std::string TimeText(int64_t time);  // of the server; "" for one that no calendar has

std::vector<int64_t> FriendIds();

void FillHeadUserInfo(const msg::HeadUserInfo& userInfo, Text& nameText, Text* signText, SocialZoneHeadIcon* headIcon,
                      int signLimit);
std::string GetForwardText(const msg::Blog& blog);  // who handed it on, with what words, as they typed them
std::string GetZanList(const std::vector<msg::Ref<msg::SimpleUserInfo>>& userInfos, bool expanded);

// Typed names as links, for sending.
std::string TranslateHyperStr(const std::string& text);

// The id of a link that raises an event: "300049;12345". See SocialZoneLinks.
std::string GenerateLinkFormatStr(int eventid, const std::vector<std::string>& args);
std::string GenerateLinkFormatStrEx(int eventid, const std::string& showContent, const std::vector<std::string>& args);

Routine Celebrate(Handle<Node> mark);  // shows it for a moment, growing

// Others may move it meanwhile.
Routine MoveObjectSmooth(Handle<Rect> obj, Vec2 delta);
}
