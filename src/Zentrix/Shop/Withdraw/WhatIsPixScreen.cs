namespace Velkor.Zentrix.Shop.Withdraw;

/// <summary>Explains Pix to players who have never used it.</summary>
sealed class WhatIsPixScreen() : MessagePopup(Icon("qr-code", 200, Palette.TealLight), "WhatIsPix", MainButton("Universal.Understood"));
