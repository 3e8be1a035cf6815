namespace Com.Main;

/// <summary>Where the client begins: the program calls it once, when the scene is there and the settings are read.</summary>
public static class AppStartUp
{
    public static void StartUp()
    {
        if (MainClient.Instance is not null)
            return;
        Debug.Log("客户端已经启动!");
        new SceneObject("Main").AddComponent<MainClient>();
    }
}
