using Engine;
using Game.Services;

namespace Com.Main;

/// <summary>Where the client begins: the program calls it once, when the scene is there.</summary>
public static class AppStartUp
{
    /// <param name="language">The language asked for, such as "EN"; null for the player's own.</param>
    public static void StartUp(string? language = null)
    {
        if (MainClient.Instance is not null)
            return;
        Singletons.Get<SettingsStore>().Open(Singletons.Get<DataFolder>().File("settings.json"));
        LanguageManager.ChooseFirst(language);
        Debug.Log("客户端已经启动!");
        new SceneObject("Main").AddComponent<MainClient>();
    }
}
