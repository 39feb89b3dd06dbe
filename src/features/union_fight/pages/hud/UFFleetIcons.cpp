/*
 * Draws one or two fleet icons and swaps their places when the other ship takes over. InitIcon
 * sets frames, pictures and marks and places the icons with no delay; PlaySwap uses the same Place
 * with half a second of movement. FormationIndex, 1 or 2, decides which icon stands in front.
 */
#include "features/union_fight/pages/hud/UFFleetIcons.h"

#include "features/union_fight/units/UnionFightPlayer.h"
#include "protocol/union_sea_fight.h"
#include "queries/TableShipBlo.h"
#include "ui/tweens/UGUITweens.h"

static Class<UFFleetIcons> ufFleetIconsEntry{"UFFleetIcons"};

static void ShowShip(TextureKit& picture, const msg::Ref<msg::USFClientPlayerFormation>& fleet) {
  const auto* row = fleet ? TableShipBlo::GetTableShip(fleet->shipId) : nullptr;
  // A missing fleet or table row leaves the picture as it was.
  if (row) picture.SetMain(row->shipIcon);
}

void UFFleetIcons::InitIcon(const UnionFightPlayer& own) {
  const auto* frame =
      own.camp == msg::USFCampType::USF_CAMP_BLUE ? "UI_gonghui_war_blueship" : "UI_gonghui_war_redship";
  iconCamp1 = frame;
  iconCamp2 = frame;
  ShowShip(*headIcon, At(own.formations, 0));
  ShowShip(*secondHeadIcon, At(own.formations, 1));
  secondIcon.SetActive(own.formations.size() == 2);
  secondNoIcon.SetActive(own.formations.size() == 1);
  // When the second ship sails, the first is lost. The mark is only switched on here; MarkDead is
  // what can clear it.
  if (own.FormationIndex == 2) iconDeadMak1.SetActive(true);
  Place(own, 0);
}

void UFFleetIcons::PlaySwap(const UnionFightPlayer& own) { Place(own, 0.5f); }

void UFFleetIcons::Place(const UnionFightPlayer& own, float seconds) {
  constexpr Vec3 front{0, 5.2f, 0}, back{-68.7f, -26.6f, 0};
  constexpr float small = 0.75f;
  // Any other index moves nothing.
  if (own.FormationIndex != 1 && own.FormationIndex != 2) return;
  const auto place = [=](Node& ship, bool isFront) {
    UGUITweenPosition::Begin(ship, seconds, isFront ? front : back);
    UGUITweenScale::Begin(ship, seconds, Vec3::one * (isFront ? 1 : small));
  };
  place(*shipTeam1, own.FormationIndex == 1);
  place(*shipTeam2, own.FormationIndex == 2);
}

void UFFleetIcons::MarkDead(bool first, bool second) {
  iconDeadMak1.SetActive(first);
  iconDeadMak2.SetActive(second);
}
