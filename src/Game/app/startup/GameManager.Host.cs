using Com.Main;
using Sdk;

namespace Com.Manager;

/// <summary>What the program around the game answers.</summary>
public sealed partial class GameManager
{
    /// <summary>The host calls a method here by its name, with one text. Methods that are not listed are ignored.</summary>
    public void OnHostAnswer(string method, string text)
    {
        switch (method)
        {
            case "OnLoginResult":
                SdkManager.Instance.SetIsLoginSuccess(true);
                SdkManager.Instance.SetSdkUID(text);
                break;
            case "OnGetUUID":
                SdkManager.Instance.SetUUID(text);
                break;
            case "OnNotchScreen":
                MainClient.Instance?.OnNotchScreen(text);
                break;
            case "OnSdkResult":
                SdkManager.Instance.CallGameFunc(text);
                break;
            case "OnSmsResult":
                Debug.LogWarning($"OnSmsResult:{text}");
                break;
            case "OnAppQuit":
                Singletons.Get<Device>().Quit();
                break;
        }
    }
}
