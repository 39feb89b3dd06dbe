/*
 * Ties a SettingsFile to the path "datasave" in the persistent folder.
 */
#include "framework/storage/DataSave.h"

#include "base/The.h"
#include "engine/device/Paths.h"

DataSave& DataSave::Instance() { return The<DataSave>(); }

DataSave::DataSave() : SettingsFile(ThePaths().persistent + "/datasave") {}
