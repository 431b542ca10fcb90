#pragma once

/// Options of the group for browsers that set, hide or explain others.
void followPhoneRules();

/// What the operator and the audience can do once "送信開始" is ticked.
void explainPhones();
