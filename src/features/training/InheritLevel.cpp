/*
 * Lets the player choose two heroes and asks the server to pass the training of the first to the
 * second. Pressing a side notes it in chosenhero and opens the hero page; the choice comes back as
 * an event that names no side, so chosenhero decides where it lands. The pair is checked here
 * before the request, which carries only the two guids. The reply brings a tip and changes neither
 * slot.
 */
#include "features/training/InheritLevel.h"

#include "data/common/Qualities.h"
#include "features/formations/Events.h"
#include "features/heroes/formation/SwitchHeroPageParam.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "queries/TableSailorModelBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/pages/OpenPageFor.h"

static Class<InheritHeroModel> inheritHeroModelEntry{"InheritHeroModel"};
static Class<InheritLevel> inheritLevelEntry{"InheritLevel"};

void InheritHeroModel::SetData(std::shared_ptr<HeroData> chosen) {
  hero = std::move(chosen);
  emptySlot.SetActive(!hero);
  nameplate.SetActive(hero != nullptr);
  // Before the return, so that an emptied slot doesn't keep its old model.
  model->ClearModel();
  if (!hero) return;
  const auto* row = TableSailorModelBlo::GetTableSailorModelByHeroIdAndAppearence(hero->heroId, hero->GetFashionId());
  if (row) model->SetModel(row->ModelRes, "_town", "UI");
  heroName = hero->GetHeroName();
  quality = std::string(CommonMethod::HeroQualityToString(hero->heroQuality));
}

void InheritLevel::OnCreate() {
  // side is captured by value, so each slot reports its own index.
  for (int side = 0; side < heroes.Count(); ++side) heroes[side].clicked = [this, side] { OnSelectInherit(side); };
}

void InheritLevel::OnEnable() {
  On(&InheritLevel::HeroTrainInherit);
  On(CommonEvent::ON_Train_Hero_Select, &InheritLevel::SelectHero);
  for (InheritHeroModel* side : heroes) side->SetData(nullptr);
}

void InheritLevel::OnSelectInherit(int side) {
  chosenhero = side;
  OpenPageFor(*this, "UISwitchHeroPage", SwitchHeroPageParam{.curType = SwitchType::Train});
}

void InheritLevel::SelectHero(const std::shared_ptr<HeroData>& hero) {
  // No hero leaves the slot as it was.
  if (hero) heroes[chosenhero].SetData(hero);
}

static bool IsTrained(const HeroData& hero) {
  const bool hasSpring = std::ranges::any_of(hero.trainInfo.SpringInfos | std::views::values, [](const auto& spring) {
    // Level 1 with progress 0 is the untrained state; level 1 with progress 5 already counts.
    return spring.Level > 1 || spring.Progress > 0;
  });
  return hasSpring || std::ranges::any_of(hero.trainInfo.StrengthenInfos | std::views::values, [](const auto& levels) {
           return std::ranges::any_of(levels.data, [](int progress) { return progress > 0; });
         });
}

void InheritLevel::OnClickInherit() {
  const auto &teacher = heroes[0].Hero(), &pupil = heroes[1].Hero();
  if (!teacher || !pupil) return Tip("Please chosen Hero");
  if (teacher == pupil) return Tip("Two roles can not be the same!");
  if (!IsTrained(*teacher)) return Tip("The training data for the left role is empty!");
  Ask(msg::CSHeroTrainInherit{.sourceHeroGuid = teacher->heroGuid, .targetHeroGuid = pupil->heroGuid});
}

void InheritLevel::HeroTrainInherit(const msg::SCHeroTrainInherit&) { Tip("Done"); }
