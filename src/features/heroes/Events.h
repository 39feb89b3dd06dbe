#pragma once
#include "framework/events/GameEvent.h"
#include "protocol/Ref.h"

class HeroData;
class SkillData;
namespace msg {
struct RecruitInfo;
}

namespace CommonEvent {
inline constexpr GameEvent<std::shared_ptr<SkillData>> ON_SKILL_LEVEL_CHANGE{21001};
inline constexpr GameEvent<std::shared_ptr<SkillData>> ON_SKILL_SIMULATE_ACTIVE{21002};
inline constexpr GameEvent<std::shared_ptr<SkillData>> ON_SKILL_SIMULATE_CHANGE{21003};
inline constexpr GameEvent<std::shared_ptr<HeroData>> ON_SKILL_BATCH_EVEL_UP{21005};
inline constexpr GameEvent<msg::Ref<msg::RecruitInfo>> AWAKE_RECRUIT_CARD_SELECT{21510};
inline constexpr auto VIDEO_RECRUIT_HERO_CHANGED = AWAKE_RECRUIT_CARD_SELECT;
inline constexpr GameEvent<> SURPASSCOMPLETE_CLOSE{250522};
inline constexpr GameEvent<> REFRESH_UIFORMATIONPAGE{250523};
inline constexpr GameEvent<> ON_QUICK_USE_CHANGE_NUM{506571};
inline constexpr GameEvent<> ON_QUICK_USE_CONFIRM_USE{506572};
inline constexpr GameEvent<> ON_QUICK_USE_HIDE_PANEL{506573};
inline constexpr GameEvent<> ON_QUICK_USE_COUNT_FINISH{506574};
}
