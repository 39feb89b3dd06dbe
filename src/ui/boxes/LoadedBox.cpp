#include "ui/boxes/LoadedBox.h"

#include "ui/MessageBoxManager.h"

void LoadedBox::OnDestroy() { MessageBoxManager::UnLoadMessageBoxAsset(path, false); }
