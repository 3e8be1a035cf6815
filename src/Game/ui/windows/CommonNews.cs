using Game.App;
using Game.Save;

namespace Game.Ui;

/// <summary>What many windows tell in the same way.</summary>
public static class CommonNews
{
    /// <summary>Buildings that open something new.</summary>
    private static readonly int[] announced =
        [Building.Lookout, Building.HuntingGround, Building.HeroTower, Building.Workshop, Building.Realm, Building.SeasonSquare];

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

    public static void TellReady(int building)
    {
        if (announced.Contains(building))
            Notice.Send(NotifyConst.Windows.BuildingReady, building);
    }
}
