using ClientLogic.NetPacket;

namespace Screens.Shared;

/// <summary>A player's head in its frame.</summary>
public static class Portrait
{
    private const string UnknownHead = "txdeafult";

    /// <summary>Shows the player's own portrait.</summary>
    public static void ShowPlayer(Image head, Image border)
    {
        var worn = Save.RunData.Head;
        Show(head, border, worn.UseHeadPhoto, worn.UseHeadBottom);
    }

    /// <summary>Shows a player of a ranking. The player himself is shown as he looks now, which the ranking may not know yet.</summary>
    public static void Show(Image head, Image border, PlayerRankClientDataBase entry)
    {
        if (entry.RankData.UniqueID == Save.CharGUID)
            ShowPlayer(head, border);
        else
            Show(head, border, entry.UseHeadPhoto, entry.UseHeadBottom);
    }

    /// <param name="headID">A row of the table of heads. If there is no such row, a neutral head is shown.</param>
    /// <param name="frameID">A row of the same table. If there is no such row, the frame is hidden.</param>
    public static void Show(Image head, Image border, int headID, int frameID)
    {
        SpriteManager.GetEquip(IconOf(headID) ?? UnknownHead, head);
        border.SceneObject.SetActive(IconOf(frameID) is not null);
        if (IconOf(frameID) is { } icon)
            SpriteManager.GetEquip(icon, border);
    }

    private static string? IconOf(int id) => Tables.Head.GetBeanById(id)?.Icon is { Length: > 0 } icon ? icon : null;
}
