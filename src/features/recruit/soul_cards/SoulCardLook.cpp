/*
 * Turns a soul card's quality and table row into the effects, picture names and texts that the
 * soul card widgets share, so that they show a card alike.
 */
#include "features/recruit/soul_cards/SoulCardLook.h"

#include "base/Find.h"
#include "data/common/Properties.h"
#include "tables/TableHeroSoulCard.h"
#include "tables/TableTextBlo.h"

const SoulCardLook& SoulCardLook::Of(int quality) {
  using namespace UIEffectResId;
  // The position in the array is the quality, so the order matters: 3 picks the purple look.
  static const SoulCardLook looks[] = {
      {EffectId_SoulCard_White, EffectId_SoulCard_Boom_White, "UI_Herosoul_ball_05", "fuhun_baika"},
      {EffectId_SoulCard_Green, EffectId_SoulCard_Boom_Green, "UI_Herosoul_ball_01", "fuhun_lvka"},
      {EffectId_SoulCard_Blue, EffectId_SoulCard_Boom_Blue, "UI_Herosoul_ball_02", "fuhun_lanka"},
      {EffectId_SoulCard_Purple, EffectId_SoulCard_Boom_Purple, "UI_Herosoul_ball_03", "fuhun_zika",
       EffectId_SoulCard_Frame_Purple},
      {EffectId_SoulCard_Orange, EffectId_SoulCard_Boom_Orange, "UI_Herosoul_ball_04", "fuhun_huangka",
       EffectId_SoulCard_Frame_Gold}};
  static const SoulCardLook other;
  // A quality outside 0 to 4 gets the struct's defaults: no hole effect, but a green burst.
  const auto* look = At(looks, quality);
  return look ? *look : other;
}

std::string SoulCardLook::Name(const TableHeroSoulCard& row) { return T(fmt::format("soulCardName_{}", row.propType)); }

// The marker has to open a color tag, because the closing one is appended here. A percent property
// is stored as a fraction: 0.25 is shown as 25%.
std::string SoulCardLook::Property(const TableHeroSoulCard& row, double value, const char* marker) {
  const bool isPercent = CommonMethod::GetPropIsPercent(row.propType);
  return fmt::format("{}{}{}{}</color>", CommonMethod::GetPropertyName(row.propType), marker,
                     text::Of(isPercent ? value * 100 : value), isPercent ? "%" : "");
}
