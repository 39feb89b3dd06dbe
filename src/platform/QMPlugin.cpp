#include "platform/QMPlugin.h"

#include "engine/device/Desktop.h"

void QMPlugin::OpenURL(const std::string& url) { TheDesktop().Open(url); }
