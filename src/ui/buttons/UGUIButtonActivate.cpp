#include "ui/buttons/UGUIButtonActivate.h"

#include "ui/UGUITools.h"

static Class<UGUIButtonActivate> uGUIButtonActivateEntry{"UGUIButtonActivate"};

void UGUIButtonActivate::OnClick(PointerEvent&) { UGUITools::SetActive(target, state); }

template ClassInfo& ClassInfo::Of<UGUIButtonActivate>();
