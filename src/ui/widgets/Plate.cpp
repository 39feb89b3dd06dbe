#include "ui/widgets/Plate.h"

#include "engine/widgets/BlankLook.h"

static Class<Plate> plateEntry{"Plate"};

Plate::Plate() {
  SetSprite(BlankSprite(BlankLook::Shape::Box));
  SetType(Type::Sliced);
}

template ClassInfo& ClassInfo::Of<Plate>();
