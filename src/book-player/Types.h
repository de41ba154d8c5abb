#pragma once

// Makes the template framework's components known by name, after those of the libraries that it uses.
void RegisterBookPlayerTypes();
