#include "ui/buttons/UGUIButtonActivate.h"

#include "ui/UGUITools.h"

static Class<UGUIButtonActivate> entry{"UGUIButtonActivate"};

void UGUIButtonActivate::OnClick(PointerEvent&) { UGUITools::SetActive(target, state); }
