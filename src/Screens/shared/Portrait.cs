using ClientLogic.NetPacket;

namespace Screens.Shared;

/// <summary>A player's head in its frame.</summary>
public static class Portrait
{
    private const string Nobody = "txdeafult";

    /// <summary>Shows the player as he looks now.</summary>
    public static void ShowOwn(Image head, Image border)
    {
        var worn = Save.RunData.Head;
        Show(head, border, worn.UseHeadPhoto, worn.UseHeadBottom);
    }

    /// <summary>Somebody in a list of ranks. The server may not know yet how the player looks now.</summary>
    public static void Show(Image head, Image border, PlayerRankClientDataBase entry)
    {
        if (entry.RankData.UniqueID == Save.CharGUID)
            ShowOwn(head, border);
        else
            Show(head, border, entry.UseHeadPhoto, entry.UseHeadBottom);
    }

    /// <param name="photo">A row of the table of heads; one that there is not stands for nobody in particular.</param>
    /// <param name="frame">Another row of it; hidden when there is none.</param>
    public static void Show(Image head, Image border, int photo, int frame)
    {
        SpriteManager.GetEquip(Icon(photo) ?? Nobody, head);
        border.SceneObject.SetActive(Icon(frame) is not null);
        if (Icon(frame) is { } icon)
            SpriteManager.GetEquip(icon, border);
    }

    private static string? Icon(int id) => Tables.Head.GetBeanById(id)?.Icon is { Length: > 0 } icon ? icon : null;
}
