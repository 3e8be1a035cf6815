using Game.App;
using Game.Save;

namespace Game.Ui;

/// <summary>What many windows tell in the same way.</summary>
public static class CommonNews
{
    private static readonly int[] announced = [1, 5, 9, 10, 12, 14];

    /// <summary>Makes room for another feature.</summary>
    public static void MakeRoom()
    {
        Notice.Send(NotifyConst.MainUI.MainUI_TouchPage, 0);
        Notice.Send(NotifyConst.Windows.MakeRoom);
    }

    public static void CharacterGone()
    {
        Notice.Send(NotifyConst.Windows.CharacterGone);
        CloseHuntQuestion();
    }

    /// <summary>Closes the question that leads to the hunting grounds.</summary>
    public static void CloseHuntQuestion()
    {
        if (PopWindowProxy.Given is { GoToShouLie: true })
            Notice.Send(NotifyConst.Windows.QuestionGone);
    }

    /// <summary>Explains a currency.</summary>
    public static void Explain(int type)
    {
        LocalSave.Instance.ShowCurrencyType = type;
        Notice.Send(NotifyConst.Windows.CurrencyInfo);
    }

    /// <summary>A building is ready.</summary>
    public static void TellReady(int mBuildType)
    {
        if (announced.Contains(mBuildType))
            Notice.Send(NotifyConst.Windows.BuildingReady, mBuildType);
    }
}
