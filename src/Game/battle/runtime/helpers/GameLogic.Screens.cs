using Game.Ui;
using LuaInterfaces;

namespace Game.Battle;

/// <summary>Prepares what screens make while they run.</summary>
public static partial class GameLogic
{
    /// <summary>Prepares what was just made for the player's language. The letters of all languages come by themselves.</summary>
    public static void OnFontChange(SceneObject? o) => AddButtonAni(o);

    /// <summary>Lets buttons and switches move when they are pressed.</summary>
    public static void AddButtonAni(SceneObject? o)
    {
        var done = false;
        AddButtonAni(o, ref done);
    }

    /// <param name="isAddButtonAni">Kept by the caller, so that it happens once.</param>
    public static void AddButtonAni(SceneObject? o, ref bool isAddButtonAni)
    {
        if (isAddButtonAni || !o.Exists())
            return;
        isAddButtonAni = true;
        UIAni.AddTo(o);
    }

    /// <summary>A player's name, cut where the place for it ends.</summary>
    public static string GetNameTextStr(string namestr, int length) =>
        UIInterface.GetUtf8LenNew(namestr) > length
            ? UIInterface.TextToKeyboard(UIInterface.GetUtf8ByAscii(namestr, length)) + ".."
            : namestr;
}
