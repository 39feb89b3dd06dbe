#include "engine/templates/Class.h"

// Templates of other editions of the game name these components, none of which does anything.
namespace {
class EmptyPart : public Component {};

const Class<EmptyPart> entries[] = {
    {"QQGameBlueVipLevelGiftContent"},
    {"QQGameBlueVipLevelGiftItem"},
    {"QQGameBlueVipPage"},
    {"StrengthVerifyAchieveItem"},
    {"StrengthVerifyContentTab"},
    {"StrengthVerifyPage"},
    {"StrengthVerifyRankingItem"},
    {"StrengthVerifyRankingPage"},
    {"StrengthVerifyStageTab"},
    // Features have parts of these names too.
    {"LTMainPlot.AttrBuffItem"},
    {"LTMainPlot.HeroIcon"},
    {"LTMainPlot.LevelTab"},
    {"LTMainPlot.PeriodTab"},
    {"LTMainPlot.RankItem"},
};
}
