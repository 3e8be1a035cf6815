using Game.Ui;
using LuaInterfaces;

namespace Game.Battle;

/// <summary>Prepares objects that windows and battles make.</summary>
public static partial class GameLogic
{
    /// <summary>
    /// Called for each new object that has texts. One font has the letters of all languages, so only buttons are prepared.
    /// </summary>
    public static void OnFontChange(SceneObject? sceneObject) => AddButtonAni(sceneObject);

    /// <summary>Lets buttons and switches move when they are pressed.</summary>
    public static void AddButtonAni(SceneObject? sceneObject)
    {
        var isDone = false;
        AddButtonAni(sceneObject, ref isDone);
    }

    /// <param name="isAddButtonAni">Whether the buttons are prepared. The caller keeps it, so that this happens only once.</param>
    public static void AddButtonAni(SceneObject? sceneObject, ref bool isAddButtonAni)
    {
        if (isAddButtonAni || !sceneObject.Exists())
            return;
        isAddButtonAni = true;
        UIAni.AddTo(sceneObject);
    }

    /// <summary>A player's name, cut to the given length.</summary>
    public static string GetNameTextStr(string name, int length) =>
        UIInterface.GetUtf8LenNew(name) > length
            ? UIInterface.TextToKeyboard(UIInterface.GetUtf8ByAscii(name, length)) + ".."
            : name;
}
