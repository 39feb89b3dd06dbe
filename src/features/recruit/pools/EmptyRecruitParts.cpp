#include "engine/templates/Class.h"

// The pools of classic servers, and one of long ago: templates name these components, none of which does anything.
namespace {
class EmptyRecruitPart : public Component {};

const Class<EmptyRecruitPart> emptyRecruitParts[] = {
    {"TimelimitTab"},   {"ClassicCustomTab"},   {"ClassicCustomTabItem"},    {"ClassicLimitedTab"},
    {"ClassicFateTab"}, {"ClassicFateTabHero"}, {"ClassicCustomSelectPage"}, {"CustomSelectHeroItem"},
};
}
