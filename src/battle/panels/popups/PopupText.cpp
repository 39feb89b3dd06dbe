/*
 * Fills a spawned popup and gives it back to its pool after one second. SetData restarts the age,
 * lets the subclass fill in the content, then starts the animator state for the curve. Popups are
 * reused, so a Fill sets the visibility of all its parts, not just of those it needs. Numbers take
 * their colours, scale and sign from a table of styles.
 */
#include "battle/panels/popups/PopupText.h"

#include "assets/pools/GameObjectPoolManager.h"
#include "base/Clock.h"
#include "battle/BattleDisplay.h"
#include "engine/templates/Class.h"
#include "engine/widgets/Theme.h"
#include "tables/TableTextBlo.h"
#include "ui/kit/Glyphs.h"
#include "ui/pictures/ShowPicture.h"

namespace {
Class<PopupText> popupTextEntry{"PopupText"};
Class<PopupTextSheild> popupShieldEntry{"PopupTextSheild"};

// How a number of one style looks. The colours are 0xRRGGBB, and an empty prefix means no sign,
// unless a block or a critical hit brings its own.
struct PopupTextStyleInfo {
  PopupTextStyle styleType;
  int topColor, bottomColor;
  std::string_view prefix{};
  float scale = 1;
};

// No battle shows CRI_DAMAGE, BLOCK_DAMAGE or those of toughness yet.
// clang-format off
constexpr PopupTextStyleInfo styleInfos[] = {
    {PopupTextStyle::DAMAGE,                   0xFFFFFF, 0xFFB347},
    {PopupTextStyle::HEAL,                     0xE6FFD0, 0x4CD964},
    {PopupTextStyle::POSION,                   0xF0D0FF, 0xA24BE0, "🧪"},
    {PopupTextStyle::FIRE,                     0xFFE9A0, 0xFF5A1F, "🔥"},
    {PopupTextStyle::ICE,                      0xFFFFFF, 0x7FD8FF, "❄"},
    {PopupTextStyle::WATER,                    0xC8F0FF, 0x2F8FE8, "🌊"},
    {PopupTextStyle::LIGHT,                    0xFFFFFF, 0xFFF07A, "☀"},
    {PopupTextStyle::DARK,                     0xC9B8E8, 0x5B3F94, "🌙"},
    {PopupTextStyle::WIND,                     0xF0FFF8, 0x62D8B0, "🌪"},
    {PopupTextStyle::ELECTRIC,                 0xFFFFD0, 0xF5D000, "⚡"},
    {PopupTextStyle::BLOOD,                    0xFFB0A8, 0xC81E1E},
    {PopupTextStyle::CRI_DAMAGE,               0xFFF27A, 0xFF3B1F, {}, 1.35f},
    {PopupTextStyle::BLOCK_DAMAGE,             0xFFFFFF, 0x9AA7B5, {}, 0.85f},
    {PopupTextStyle::SHIELD_DAMAGE,            0xFFFFFF, 0x6DBDEB, {}, 0.85f},
    {PopupTextStyle::PAIN,                     0xFFD6F0, 0xE0479E},
    {PopupTextStyle::TOUGHNESS_ADD,            0xFFF3D6, 0xD9A05B},
    {PopupTextStyle::TOUGHNESS_SUB,            0xE8D3B8, 0x9C6B3A},
    {PopupTextStyle::TOUGHNESS_SHIELD_ADD,     0xE0FFFF, 0x3FB8C4, {}, 0.85f},
    {PopupTextStyle::TOUGHNESS_SHIELD_SUB,     0xD0E4E8, 0x3A7C8C, {}, 0.85f},
    {PopupTextStyle::TOUGHNESS_PRE_SHIELD_ADD, 0xEDE6FF, 0x8E7BE0, {}, 0.85f},
    {PopupTextStyle::TOUGHNESS_PRE_SHIELD_SUB, 0xD8D2EC, 0x62549E, {}, 0.85f},
};
// clang-format on
}

void PopupTip::SetData(const PopupTextArgs& args) {
  // These stand in the order of PopupTextCurveType, whose value is used as the index.
  static constexpr std::string_view states[] = {"NormalCurve", "SpecialCurve", "TipCurve"};
  age = 0;
  Fill(args);
  // A curve outside 0 to 2 plays NormalCurve. A negative one turns into a huge size_t and fails
  // the same test.
  curves->Play(states[static_cast<size_t>(args.curve) < std::size(states) ? args.curve : 0], 0, 0);
  // Advancing by no time applies the first pose at once, so a reused popup does not show its last
  // one.
  curves->Advance(0);
}

void PopupTip::OnFrame() {
  if ((age += TheClock().delta) >= 1) GameObjectPoolManager::Instance().Unspawn(&node);
}

void PopupText::Fill(const PopupTextArgs& args) {
  textLabel.SetActive(args.t == PopupTextType::Normal);
  // Words and misses share one label; a miss ignores the content it was sent and shows the
  // translated word.
  contentText.SetActive(args.t == PopupTextType::TEXT || args.t == PopupTextType::MISS);
  textureKit.SetActive(args.t == PopupTextType::TEXTURE);
  if (args.t == PopupTextType::Normal) return ShowNumber(args);
  if (args.t != PopupTextType::TEXTURE) {
    contentText = args.t == PopupTextType::MISS ? T("Battle_Miss") : args.content;
    return;
  }
  ShowPicture(*textureKit, TextureType::BUFF_TEXT, args.content);
  textureKit->node.rect->SetSizeDelta({args.width, args.height});
}

void PopupText::ShowNumber(const PopupTextArgs& args) {
  textLabel->SetValue(args.value);
  const auto* style = std::ranges::find(styleInfos, PopupTextStyle{args.args}, &PopupTextStyleInfo::styleType);
  // An unknown style falls back to the first row, so DAMAGE has to stay at the top of the table.
  if (style == std::end(styleInfos)) style = styleInfos;
  textLabel->SetGradient(theme::Rgb(style->topColor), theme::Rgb(style->bottomColor));
  // Set even for a scale of 1, or a reused label would keep the size of an earlier style.
  textLabel->node.SetLocalScale(Vec3::one * style->scale);

  // Only one sign fits: a block goes before a critical hit, and that before the style's own, so a
  // blocked critical hit of fire shows the shield.
  const std::string_view prefix = args.isBlock ? "🛡" : args.isCri ? "💥" : style->prefix;
  preKit.SetActive(!prefix.empty());
  if (!prefix.empty()) preKit = glyphs::OfWord(prefix);
}

void PopupTextSheild::Fill(const PopupTextArgs& args) {
  // For a shield the value is only a switch and the strength is in args: value 1 with args 30
  // shows "+30", while value 0 shows the lost shield without a number.
  const bool isOn = args.value >= 1;
  shieldOn.SetActive(isOn);
  shieldOff.SetActive(!isOn);
  sheildValue.SetActive(isOn);
  sheildValue = fmt::format("+{}", args.args);
}
