#pragma once

// Makes the parts of the frog's scene known by name, after the template framework's.
void RegisterToadsnackTypes();
