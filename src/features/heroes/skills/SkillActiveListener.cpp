/*
 * Reacts to the server's news of unlocked skills. The listener registers itself through the static
 * entry at the end, brings the hero's skills up to date and shows one tip with their names.
 * Finally it sets a flag for the guide.
 */
#include "data/heroes/HeroData.h"
#include "data/LoginData.h"
#include "data/player/PlayerRoleData.h"
#include "features/guide/QxGuideFlagManager.h"
#include "network/Talk.h"
#include "protocol/hero.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

namespace {
// Tells which skills the server has unlocked for a hero.
struct SkillActiveListener : LoginData {
  void Listen() override {
    On([](const msg::SCActivateSkill& news) { OnSkillActiveCallback(news); });
  }

  static void OnSkillActiveCallback(const msg::SCActivateSkill& news) {
    if (const auto hero = Role().GetHeroDataByGuid(news.heroGuid)) {
      std::string names;
      for (const auto& skill : news.skill) {
        // Comes before the lookup, so that the name is read from the updated hero.
        hero->UpdateSkill(*skill);
        const auto known = hero->GetSkillById(skill->id);
        if (known) names += (names.empty() ? "" : ", ") + std::string(known->skillName);
      }
      Tip(fmt::format("{}: {} {} {}", hero->GetHeroName(), T("PlayerShopUnlockCellTitleTips"), T("MarketMclass_003"),
                      names));
    }
    // Set even if the hero was not found.
    QxGuideFlagManager::Instance().SetFlagValue("FirstUnLockSkill", true, false);
  }
};
const LoginDataEntry<SkillActiveListener> skillActiveListenerEntry;
}
