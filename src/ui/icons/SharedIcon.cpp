#include "ui/icons/SharedIcon.h"

#include "ui/widgets/Spawn.h"

CommonIcon* CommonMethod::GetCommonIcon(Node& parent) {
  return Spawn<CommonIcon>("restobundle/Prefab/CommonIcon", parent);
}
