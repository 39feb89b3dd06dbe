/*
 * Fills a read-only page about one hero from the player's own data. Opening looks the hero up by
 * the id in the page's parameter, and Refresh then writes the head of the page and builds one row
 * for each property worth showing and one for each skill. The rows copy what they need while they
 * are filled and keep no link to the hero.
 */
#include "features/heroes/info/CharactorInfoPage.h"

#include "data/common/Properties.h"
#include "data/player/PlayerRoleData.h"

static Class<CharactorInfoProperty> charactorInfoPropertyEntry{"CharactorInfoProperty"};
static Class<CharactorInfoSkill> charactorInfoSkillEntry{"CharactorInfoSkill"};
static PageClass<CharactorInfoPage> charactorInfoPageEntry{"CharactorInfoPage", PopUp};

void CharactorInfoProperty::Init(int property, int grade, double value) {
  using enum msg::HeroPropEnum;
  // Just the label changes for hp; the value stays the one passed in.
  Show(property == hp ? maxHp : property, value);  // that of the moment has no name of its own
  propLevel = std::string(CommonMethod::GetPropertyEvaluateName(grade));
}

void CharactorInfoSkill::Init(const SkillData& skill) {
  skillIcon = skill.skillIcon;
  skillName = std::string(skill.skillName);
  SkillTypeName = skill.GetSkillTypeName();
  skillDesc = skill.GetSkillDesc();
}

void CharactorInfoPage::DoOpen() {
  QXPage::DoOpen();
  if (const auto hero = Role().GetHeroData(Param<CharactorInfoPageParam>().heroId)) Refresh(*hero);
}

void CharactorInfoPage::Refresh(const HeroData& hero) {
  using enum msg::HeroPropEnum;
  heroIcon = hero.GetHeroIcon();
  heroName = hero.GetHeroName();
  heroLevel = T("lv", hero.level);
  heroSummary = hero.GetHeroDesc();
  // The star count ends the picture's name, so three stars give "UI_touxiang_03".
  heroStarLevel = fmt::format("UI_touxiang_0{}", hero.star);

  std::vector<int> known{anticri, atk, def, hp, speed, anger, antiblock};
  // A property that stands at 0 gets no row; the rest keep the order above.
  std::erase_if(known, [&](int which) { return hero.GetPropertyNum(which) == 0; });
  property.Show(known, [&](CharactorInfoProperty& row, int which) {
    row.Init(which, hero.GetPropertyEvaluate(which, false), hero.GetPropertyNum(which));
  });
  skill.Show(hero.skillInfo, [](CharactorInfoSkill& row, const auto& each) { row.Init(*each); });
}
