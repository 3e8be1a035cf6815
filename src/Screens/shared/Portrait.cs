namespace Screens.Shared;

/// <summary>A player's head in its frame.</summary>
public static class Portrait
{
    private const string Nobody = "txdeafult";

    /// <param name="photo">A row of the table of heads; one that there is not stands for nobody in particular.</param>
    /// <param name="frame">Another row of it; hidden when there is none.</param>
    public static void Show(Image head, Image border, int photo, int frame)
    {
        SpriteManager.GetEquip(Icon(photo) ?? Nobody, head);
        border.SceneObject.SetActive(Icon(frame) is not null);
        if (Icon(frame) is { } icon)
            SpriteManager.GetEquip(icon, border);
    }

    private static string? Icon(int id) => LocalModelManager.Instance.Head.GetBeanById(id)?.Icon is { Length: > 0 } icon ? icon : null;
}
