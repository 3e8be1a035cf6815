namespace Screens.Shared;

/// <summary>The colours of buttons in lists of tasks: green for what gives something now, blue for what only leads to where it is done.</summary>
internal static class ButtonLooks
{
    /// <param name="isLink">Whether the button leads to another window, and does not claim anything.</param>
    public static void Show(Image button, bool isLink) =>
        SpriteManager.GetUICommon(isLink ? "Equip_Back_01_06" : "Equip_Back_01_10", button);
}
