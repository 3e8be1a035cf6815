using ClientLogic.NetPacket;

namespace Screens.Shared;

/// <summary>A player's head in its frame.</summary>
public static class Portrait
{
    private const string UnknownHead = "txdeafult";

    /// <summary>Shows the player as he looks now.</summary>
    public static void ShowPlayer(Image head, Image border)
    {
        var worn = Save.RunData.Head;
        Show(head, border, worn.UseHeadPhoto, worn.UseHeadBottom);
    }

    /// <summary>Shows somebody in a list of ranks. The server may not know yet how the player looks now.</summary>
    public static void Show(Image head, Image border, PlayerRankClientDataBase entry)
    {
        if (entry.RankData.UniqueID == Save.CharGUID)
            ShowPlayer(head, border);
        else
            Show(head, border, entry.UseHeadPhoto, entry.UseHeadBottom);
    }

    /// <param name="photo">A row of the table of heads; without such a row the head of nobody in particular is shown.</param>
    /// <param name="frame">A row of the same table; without such a row there is no frame.</param>
    public static void Show(Image head, Image border, int photo, int frame)
    {
        SpriteManager.GetEquip(Icon(photo) ?? UnknownHead, head);
        border.SceneObject.SetActive(Icon(frame) is not null);
        if (Icon(frame) is { } icon)
            SpriteManager.GetEquip(icon, border);
    }

    private static string? Icon(int id) => Tables.Head.GetBeanById(id)?.Icon is { Length: > 0 } icon ? icon : null;
}
