#pragma once

/// The options of the template pre-roll depend on one another; some explain themselves.
void followTemplateRules();
