#pragma once

// Marks the buttons that lead to something new. `type` is a RedPointType of the protocol.
void ShowRedPoint(int type, bool show);
