using Game.Ui;
using LuaInterfaces;

namespace Game.Battle;

/// <summary>Prepares objects that windows and battles make.</summary>
public static partial class GameLogic
{
    /// <summary>
    /// Called for each new object that has texts. One font has the letters of all languages, so only buttons are prepared.
    /// </summary>
    public static void OnFontChange(SceneObject? made) => AddButtonAni(made);

    /// <summary>Lets buttons and switches move when they are pressed.</summary>
    public static void AddButtonAni(SceneObject? made)
    {
        var isDone = false;
        AddButtonAni(made, ref isDone);
    }

    /// <param name="isAddButtonAni">Whether the buttons are prepared. The caller keeps it, so that this happens only once.</param>
    public static void AddButtonAni(SceneObject? made, ref bool isAddButtonAni)
    {
        if (isAddButtonAni || !made.Exists())
            return;
        isAddButtonAni = true;
        UIAni.AddTo(made);
    }

    /// <summary>A player's name, cut to the given length.</summary>
    public static string GetNameTextStr(string namestr, int length) =>
        UIInterface.GetUtf8LenNew(namestr) > length
            ? UIInterface.TextToKeyboard(UIInterface.GetUtf8ByAscii(namestr, length)) + ".."
            : namestr;
}
