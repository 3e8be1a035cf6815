namespace Screens.Systems;

public sealed partial class UpdateUICtrl
{
    private const int RestartDelay = 10000; // milliseconds

    /// <summary>The host tells how the installation goes.</summary>
    public static void OnMessage(string content) => Debug.Log("OnInstallAPK:" + content);

    /// <summary>The host has given up: the player can begin once more.</summary>
    public void OnProgressStop() => Text_Update.Text = Text("更新");

    /// <summary>Begins the game anew, after the host has had time to finish.</summary>
    public static void RestartApp() => Sdk.SdkManager.Instance.ReStartGame(RestartDelay);
}
