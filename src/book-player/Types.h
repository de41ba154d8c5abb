#pragma once

// Makes the book player's components known by name, after the template framework's.
void RegisterBookPlayerTypes();
