/*
 * Hands out the shared Store, in which nothing is set here.
 */
#include "platform/store/StorePlugin.h"

#include "base/The.h"

Store& TheStore() { return The<Store>(); }
