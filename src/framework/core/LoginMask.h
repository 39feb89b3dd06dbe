#pragma once

// The picture that covers the login panel until the login stage has prepared its own.
void ShowLoginMask();
void HideLoginMask();
