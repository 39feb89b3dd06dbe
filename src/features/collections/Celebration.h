#pragma once
#include "ui/pages/Page.h"

// What the pages of the collections have in common.

void ShowActiveValue(int activeValue);  // counts up what a collection has become worth
