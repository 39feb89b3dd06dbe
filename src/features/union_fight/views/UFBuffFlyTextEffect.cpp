/*
 * Fills a flying label with an icon, a font and a number for one changed property. SetBuff takes
 * the look from a fixed table and hides both parts if the property, font or sprite is missing.
 */
#include "features/union_fight/views/UFBuffFlyTextEffect.h"

#include "engine/templates/Class.h"
#include "protocol/union_sea_fight.h"

static Class<UFBuffFlyTextEffect> buffFlyTextEntry{"UFBuffFlyTextEffect"};

std::optional<UFBuffFlyTextEffect::Look> UFBuffFlyTextEffect::GetBuffResouces(int propId, bool isAdd) {
  static constexpr struct {
    int propId;
    std::string_view icon, font;
  } looks[] = {{1, "shanghai", "UI_red"},
               {3, "fangyu", "UI_blue"},
               {4, "sudu", "UI_yellow"},
               {5, "baoji", "UI_red"},
               {100, "shengming", "UI_green"}};
  for (const auto& [id, icon, font] : looks) {
    // A loss adds "_hui" to the icon and takes the gray font: property 4 gives
    // "UI_gonghui_war_sudu" in yellow for a gain and "UI_gonghui_war_sudu_hui" in gray for a loss.
    if (id == propId)
      return Look{fmt::format("UI_gonghui_war_{}{}", icon, isAdd ? "" : "_hui"), isAdd ? font : "UI_gray"};
  }
  return {};
}

void UFBuffFlyTextEffect::SetBuff(const msg::USFClientBuffProInfo& propInfo) {
  const bool isAdd = propInfo.addValue >= 0, isPercentage = propInfo.addType == 1;
  const auto look = GetBuffResouces(propInfo.propId, isAdd);
  const auto* font = look && *buffTextFonts ? (*buffTextFonts)->GetFont(look->font) : nullptr;
  const bool isShown = font && buffPic->SpriteExists(look->icon);
  buffPic.SetActive(isShown);
  buffText.SetActive(isShown);
  if (!isShown) return;
  buffPic = look->icon;
  buffText->SetFont(*font);
  // A percentage of 0.15 reads "+15%" and a plain -20 reads "-20", its minus coming from the
  // number. Zero counts as a gain and reads "+0".
  buffText = fmt::format("{}{:.0f}{}", isAdd ? "+" : "", propInfo.addValue * (isPercentage ? 100 : 1),
                         isPercentage ? "%" : "");
}
