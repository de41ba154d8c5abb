#pragma once

// Registers what content may name of the words that ride past on cars.
void RegisterTimedWordsTypes();
