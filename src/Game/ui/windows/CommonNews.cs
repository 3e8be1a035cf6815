using Game.App;
using Game.Save;

namespace Game.Ui;

/// <summary>Notifications that several windows send.</summary>
public static class CommonNews
{
    /// <summary>The buildings that are announced when they are ready, since they open a new feature.</summary>
    private static readonly int[] announced =
        [Building.Lookout, Building.HuntingGround, Building.HeroTower, Building.Workshop, Building.Realm, Building.SeasonSquare];

    /// <summary>Goes to the home screen and closes the windows over it, to make room for another feature.</summary>
    public static void MakeRoom()
    {
        Notice.Send(NotifyConst.MainUI.MainUI_TouchPage, 0);
        Notice.Send(NotifyConst.Windows.MakeRoom);
    }

    /// <summary>Closes all windows that belong to a character, when the player leaves it.</summary>
    public static void CharacterGone()
    {
        Notice.Send(NotifyConst.Windows.CharacterGone);
        CloseHuntQuestion();
    }

    /// <summary>Closes the question that leads to the hunting grounds.</summary>
    public static void CloseHuntQuestion()
    {
        if (PopWindowProxy.Arguments is { GoToShouLie: true })
            Notice.Send(NotifyConst.Windows.QuestionGone);
    }

    /// <summary>Opens the window that explains a currency.</summary>
    public static void Explain(int type)
    {
        LocalSave.Instance.ShowCurrencyType = type;
        Notice.Send(NotifyConst.Windows.CurrencyInfo);
    }

    /// <summary>Announces a building that is ready, if it opens a new feature.</summary>
    public static void TellReady(int building)
    {
        if (announced.Contains(building))
            Notice.Send(NotifyConst.Windows.BuildingReady, building);
    }
}
