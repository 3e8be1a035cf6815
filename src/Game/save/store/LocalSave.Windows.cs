using Game.App;
using Game.Ui;

namespace Game.Save;

/// <summary>What many windows do in the same way.</summary>
public sealed partial class LocalSave
{
    private static readonly int[] announced = [1, 5, 9, 10, 12, 14];

    /// <summary>Makes room for another feature.</summary>
    public void CloseAllWindow()
    {
        Notice.Send(NotifyConst.MainUI.MainUI_TouchPage, 0);
        Notice.Send(NotifyConst.Windows.MakeRoom);
    }

    public void TryCloseWindow()
    {
        Notice.Send(NotifyConst.Windows.CharacterGone);
        TryCloseShoLiePopWindow();
    }

    /// <summary>Closes the question that leads to the hunting grounds.</summary>
    public void TryCloseShoLiePopWindow()
    {
        if (PopWindowProxy.Given is { GoToShouLie: true })
            Notice.Send(NotifyConst.Windows.QuestionGone);
    }

    public void AddEscapeActionList(Action? action) => BackKey.Instance.Add(action);

    public void RemoveEscapeActionList(Action? action) => BackKey.Instance.Remove(action);

    /// <summary>Explains a currency.</summary>
    public void ShowCurrencyInfo(int type)
    {
        ShowCurrencyType = type;
        Notice.Send(NotifyConst.Windows.CurrencyInfo);
    }

    /// <summary>A building is ready.</summary>
    public void OpenSuccessPanel(int mBuildType)
    {
        if (announced.Contains(mBuildType))
            Notice.Send(NotifyConst.Windows.BuildingReady, mBuildType);
    }

    /// <summary>The account could be bound to one that outlives the device.</summary>
    public bool IsNeedShowBindRed() => !GameConfig.IsBindFacebook && AssetsPath.RunPlatform switch
    {
        11 => !GameConfig.IsBindGoogle,
        8 => !GameConfig.IsBindIOS,
        _ => true,
    };
}
