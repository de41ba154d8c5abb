#pragma once

// Registers what content may name of word association and the pretest.
void RegisterPictureLayoutsTypes();
