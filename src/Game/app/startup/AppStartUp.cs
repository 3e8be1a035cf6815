namespace Com.Main;

/// <summary>Where the client begins: the program calls it once, when the scene is there and the settings are read.</summary>
public static class AppStartUp
{
    public static void StartUp()
    {
        Debug.Log("客户端已经启动!");
        if (MainClient.Instance is null)
            AutoCreateMain();
    }

    public static void AutoCreateMain() => new SceneObject("Main").AddComponent<MainClient>();
}
