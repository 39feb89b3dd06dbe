#include "engine/templates/Class.h"

// Old templates of the daily tasks name these components, none of which does anything.
namespace {
class EmptyTaskPart : public Component {};

const Class<EmptyTaskPart> emptyTaskParts[] = {{"UGUIImgChangeTool"}, {"UGUIImageTreeData"}};
}
