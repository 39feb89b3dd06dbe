#pragma once
#include "protocol/Message.h"

// Whether a reply repeats all that it and the request both name: a shop, a page, a hero.
bool IsAbout(const Message& reply, const Message& request);
