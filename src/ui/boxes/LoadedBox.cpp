#include "ui/boxes/LoadedBox.h"

#include "ui/MessageBoxManager.h"

void LoadedBox::Release() { MessageBoxManager::UnLoadMessageBoxAsset(std::exchange(path, ""), false); }
