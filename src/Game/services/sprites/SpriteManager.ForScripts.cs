using Engine.Ui;

namespace Game.Services;

public static partial class SpriteManager
{
    public static void GetHeroIcon(string name, Image? image) => SetSprite("heroicon", name, image);

    public static void GetHeroIcon(int id, Image? image) => GetHeroIcon(id.ToString(), image);

    public static void GetSuperIcon(int id, Image? image) => SetSprite("supericon", id.ToString(), image);

    /// <summary>A picture of the room that the hero is in.</summary>
    public static void GetMap(string name, Image? image, Action<Sprite?>? done = null) =>
        SetSprite("map" + GetStylePrefix(), name, image, done);

    /// <summary>A number with at least two digits.</summary>
    public static string getIDString(int id) => id.ToString("00");

    public static string GetStyleString() => LocalModelManager.Instance.Stage_Level_stagechapter.GetStyleString();
}
