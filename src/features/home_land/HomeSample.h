#pragma once

namespace sample {
// For the samples of pages that are about the player's home: it is told as if they had been there.
void ShowHome();
}
