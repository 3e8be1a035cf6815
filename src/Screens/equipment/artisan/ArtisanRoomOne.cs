namespace Screens.Equipment;

/// <summary>A row that tells for how many rooms an artifact lasts in a mode.</summary>
public sealed partial class ArtisanRoomOne : Component
{
    [View] private Label Mode = null!, Rooms = null!;
    [View] private SceneObject Line = null!;

    public void Init(int mode, string rooms, bool isLast)
    {
        Mode.Text = Text($"冒险模式名称_{mode}");
        Rooms.Text = Text("持续%s1个房间", rooms);
        Line.SetActive(!isLast);
    }
}
