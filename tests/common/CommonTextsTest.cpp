/*
 * Checks the shared text helpers: lengths of time, dates, spoken numbers, argument strings,
 * vectors, colours, properties and battle popups. The tests hand literal input to a helper and
 * compare the whole result, so rounding, fallbacks and dropped pieces are fixed exactly. Wording
 * comes from text rows that GivenRows installs before the helpers run. Where a helper is to report
 * bad input, ExpectError names part of the message before the call that causes it.
 */
#include <gmock/gmock.h>

#include "base/Clock.h"
#include "battle/BattleDisplay.h"
#include "data/common/Arguments.h"
#include "data/common/Properties.h"
#include "data/common/Texts.h"
#include "data/common/Times.h"
#include "data/player/StaticData.h"
#include "framework/time/ServerTimerTool.h"
#include "kit/GivenRows.h"
#include "kit/Play.h"
#include "protocol/Enumerations.h"
#include "tables/Positions.h"
#include "tables/TableText.h"

using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;
using namespace CommonMethod;

struct CommonTexts : Play {};

TEST_F(CommonTexts, LengthsOfTimeAreToldInTheirLargestUnits) {
  GivenRows(tableTextDao, {"titleLeftTime|{0}d {1}h", "HourAndMinute|{0}h {1}m", "MinuteAndSecond|{0}m {1}s",
                           "Minute|{0}m", "Hour|{0}h", "Month_Day|{0}d", "LimitedRecruitTimeCountDown|{0}d {1}h {2}m"});
  // The 24. makes the sum a double before it reaches FromSeconds; 2d 3h 4m 5s becomes 183845
  // seconds.
  const auto span = [](int days, int hours, int minutes, int seconds) {
    return TimeSpan::FromSeconds(((days * 24. + hours) * 60 + minutes) * 60 + seconds);
  };
  const auto all = [](TimeSpan left) {
    return std::vector{GetTimeString(left),  GetTimeString2(left),       GetTimeString3(left),
                       GetTimeString6(left), GetTimeString8(left, true), GetTimeString10(left)};
  };
  // GetTimeString2 and GetTimeString8 round up here, to 3d and to 2d 4h, while the others cut off
  // what they don't show.
  EXPECT_THAT(all(span(2, 3, 4, 5)), ElementsAre("2d 3h", "3d", "2d 3h", "2d 3h 4m", "2d 4h", "2d 3h"));
  EXPECT_THAT(all(span(0, 3, 0, 5)), ElementsAre("3h 0m", "4h", "3h 1m", "3h 0m", "0d 4h", "3h 1m"));
  // An exact five minutes tells rounding up from adding one: GetTimeString3 stays at 5m, but
  // GetTimeString2 and GetTimeString10 go on to 6m.
  EXPECT_THAT(all(span(0, 0, 5, 0)), ElementsAre("5m 0s", "6m", "0h 5m", "5m", "0d 1h", "0h 6m"));
  // At zero the two swap: GetTimeString3 shows at least one minute, and GetTimeString10 shows
  // none.
  EXPECT_THAT(all(span(0, 0, 0, 0)), ElementsAre("0m 0s", "1m", "0h 1m", "1m", "0d 1h", "0h 0m"));

  // The minute that is rounded up carries over, so 59m 30s becomes 1h 0m and not 0h 60m.
  EXPECT_EQ(GetTimeString10(span(0, 0, 59, 30)), "1h 0m");
  // A moment twelve hours in the past gives zeros instead of negative parts.
  EXPECT_EQ(GetTimeStringByUnixTime(ServerTimerTool::CurrentUTCJavaTime() - 12 * 3'600'000), "0d 0h 0m");

  constexpr auto clock = "{0}:{1:00}:{2:00}";
  // 3725 seconds are 1h 2m 5s; {0} is written without padding and {1:00} with two digits.
  EXPECT_EQ(JavaTimeSpanToString(3'725'000, false, clock), "1:02:05");
  // A negative span skips the format, which would have given a single leading zero.
  EXPECT_EQ(JavaTimeSpanToString(-1, false, clock), "00:00:00");
  EXPECT_EQ(GetTimeStringByUnixTime(TheClock().UnixMilliseconds() - 86'400'000), "0d 0h 0m");
  // One millisecond short of a day still uses the given format; from a full day on, the format
  // gives way to a fixed wording.
  EXPECT_EQ(JavaTimeSpanToString_D_H_M(86'399'999, false, clock), "23:59:59");
  EXPECT_EQ(JavaTimeSpanToString_D_H_M(86'400'000, false, clock), "1 days 00:00");
  int64_t days = 0, hours = 0;
  // The hours are the total and not the rest after the days: 50 hours give 2 days and 50 hours,
  // not 2 and 2.
  JavaTimeSpanToString(50 * 3'600'000, days, hours);
  EXPECT_EQ(days, 2);
  EXPECT_EQ(hours, 50);
}

TEST_F(CommonTexts, DatesAreReadWithAnySeparators) {
  EXPECT_EQ(GetDateTime("2026-02-28 08:30:05", " ", "-", ":"), Date(2026, 2, 28, 8, 30, 5));
  // A time without seconds is not an error: the date is kept and the 8:30 is dropped.
  EXPECT_EQ(GetDateTime("2026/2/28_8:30", "_", "/", ":"), Date(2026, 2, 28));
  // In turn: no time, no day, a day that February lacks, and minutes that are no number. The error
  // is expected anew for each.
  for (const auto* wrong : {"2026-02-28", "2026-02 08:30:05", "2026-02-31 08:30:05", "2026-02-28 08:xx:05"}) {
    ExpectError("is no date");
    EXPECT_FALSE(GetDateTime(wrong, " ", "-", ":")) << wrong;
  }
}

TEST_F(CommonTexts, NumbersAreWrittenAsTheyAreSpoken) {
  // Ten stands without a leading 一 only at the start (十, but 一百一十). A gap of zeros is spoken as
  // one 零, as in 10005, and zeros at the end are silent, as in 300.
  const std::map<int, std::string> numbers = {{0, "零"},
                                              {10, "十"},
                                              {15, "十五"},
                                              {20, "二十"},
                                              {101, "一百零一"},
                                              {110, "一百一十"},
                                              {1001, "一千零一"},
                                              {1010, "一千零一十"},
                                              {10000, "一万"},
                                              {10005, "一万零五"},
                                              {300, "三百"},
                                              {12345, "一万二千三百四十五"},
                                              {99999, "九万九千九百九十九"}};
  for (const auto& [number, text] : numbers) EXPECT_EQ(NumberToChinese(number), text);
}

TEST_F(CommonTexts, ArgumentsOfEventsComeBackAsWhatIsAskedFor) {
  SceneEventArgs args = {{"a", 1}, {"b", "x"}};
  EXPECT_EQ(SceneEventArgsToString(args), "a:1|b:x");
  ParseSceneEventArgs("Count:7||d:2:3|c:|Count:8", args);
  EXPECT_EQ(args.Size(), 4u);
  // The first Count wins, 7 and not 8. Case is ignored unless the third argument asks for the
  // exact key.
  EXPECT_EQ(TryGetSceneEventArg<int>(args, "count"), 7);
  EXPECT_EQ(TryGetSceneEventArg<int>(args, "count", true), std::nullopt);
  EXPECT_EQ(GetSceneEventArg<int64_t>(args, "b"), 0);
  EXPECT_EQ(GetSceneEventArg<std::string>(args, "c"), "");
  EXPECT_EQ(TryParsePrimitiveValue<bool>("1"), true);
  EXPECT_EQ(TryParsePrimitiveValue<bool>("true"), std::nullopt);

  EXPECT_EQ(ParsePageArgs("type=2&&x=1")->Get("type"), "2");
  EXPECT_FALSE(ParsePageArgs("type"));
  CommonMethod::Texts options = {{"old", ""}};
  // The old entry goes, b is dropped for want of a value, and c keeps only the piece up to its
  // second equals sign, which leaves a=1 and c=2.
  ParseOptString("a=1&&b&&c=2=3", options);
  EXPECT_EQ(options.Size(), 2u);
  EXPECT_EQ(options.Get("a") + options.Get("c"), "12");
}

TEST_F(CommonTexts, PlacesAndColoursAreRead) {
  // GetPosition tolerates spaces and ignores a fourth number, whereas TryGetVec3 refuses anything
  // but the exact count.
  EXPECT_EQ(GetPosition(" 1.5, 0,-3,9 "), (Vec3{1.5f, 0, -3}));
  EXPECT_EQ(TryGetVec3("1,2,3,4"), std::nullopt);
  EXPECT_THAT(GetPositionArray("1,0,2;3,0,4"), ElementsAre(Vec3{1, 0, 2}, Vec3{3, 0, 4}));
  ExpectError("is no list of positions");
  // The closing semicolon opens an empty entry, and one bad entry empties the whole list.
  EXPECT_THAT(Get2DPositionArray("1,0;"), IsEmpty());
  // The middle number is the height, so the point takes the first and the third.
  EXPECT_EQ(GetPoint("1.5, 9, -3"), (Vec2{1.5f, -3}));
  EXPECT_EQ(Vector3ToFloatArrayString({1.5f, 0, -3}), "1.50&&0.00&&-3.00");
  EXPECT_FLOAT_EQ((GetRotationByYMatrixs(90) * Vec4{1, 0, 0, 1}).z, -1);

  EXPECT_EQ(Color32(HexToColor("FF000080")), Color32(255, 0, 0, 128));
  // The missing digits are filled in at the front: 00FF0000 is no red, full green, no blue and no
  // alpha.
  EXPECT_EQ(HexToColor("FF0000"), (Color{0, 1, 0, 0}));  // always read as eight digits
  ExpectError("is no colour");
  EXPECT_EQ(HexToColor("red"), Color::white);
  // The wide character counts as two, so this is 1 + 1 + 2 and not the five bytes of UTF-8.
  EXPECT_EQ(GetStrBytesLength("ab船"), 4);
  EXPECT_EQ(UrlEncode("a b/é"), "a b/%c3%a9");
}

TEST_F(CommonTexts, PropertiesAreNamedAndAddedUp) {
  GivenRows(tableTextDao, {"atk|Attack", "effecthit|Accuracy"});
  const auto shown = Str2PropStr("1,120;12,0.15");
  ASSERT_EQ(shown.size(), 2u);
  EXPECT_EQ(shown[0].Name + shown[0].ValueStr + shown[1].Name + shown[1].ValueStr, "Attack120Accuracy15%");
  ExpectError("is no list of properties");
  EXPECT_THAT(Str2PropStr("1,120;12"), IsEmpty());
  EXPECT_FALSE(GetPropIsPercent(12));
  EXPECT_EQ(GetPropertyName(45), "");
  EXPECT_EQ(GetPropIconName(101), "UI_heroshuxing_icon_liliang");

  std::map<int, double> values;
  AddPropertyValue("1,100;1,50", values);
  // All three entries are malformed (three fields, a key that is no number, a lone field) and are
  // skipped, so the 150 added up before survives.
  SetPropertyValue("1,100,2;x,3;5", values);
  // The function replaces the plain value before it is added: 10 * 3 = 30.
  AddPropertyValue("2,10", values, [](double value, double) { return value * 3; });
  EXPECT_THAT(values, ElementsAre(Pair(1, 150), Pair(2, 30)));
  // Setting overwrites where adding sums up, so of two entries with one key the last wins.
  SetPropertyValue("1,100;1,50", values);
  EXPECT_EQ(values[1], 50);
  EXPECT_EQ(GetPropertyEvaluatePercent(9), 0.4f);
}

TEST_F(CommonTexts, TheOwnTeamFightsOnTheLeft) {
  using enum FightCampEnum;
  // The fight type is written to the shared Root and stays there until the next call.
  const auto shown = [](int fight) {
    Root().fight.curFightType = fight;
    return GetSingaledCamp(Left, BattleSelfCampSingal::Right);
  };
  EXPECT_EQ(shown(0), Right);
  EXPECT_EQ(shown(msg::RoomType::WarChess), Left);
  EXPECT_EQ(shown(msg::RoomType::AutoChess), Left);
  EXPECT_EQ(GetSingaledCamp(Left, BattleSelfCampSingal::None), Left);

  using enum HpExportSpecialType;
  EXPECT_THAT(ParseHpExportSpecialType("7&2&99&x&3"), ElementsAre(Cri, Block));
  EXPECT_EQ(ParseCriAndBlock({Fire, Block, Cri}), 2);
  // Cri has no say in the style, and Fire goes before Ice; a lone Miss falls back to DAMAGE.
  EXPECT_EQ(ParseHpExportStyle({Cri, Fire, Ice}), PopupTextStyle::FIRE);
  EXPECT_EQ(ParseHpExportStyle({Miss}), PopupTextStyle::DAMAGE);
}
