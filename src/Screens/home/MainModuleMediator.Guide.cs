using Game.Battle;

namespace Screens.Home;

/// <summary>Guides new players on the home screen: to a name for the hero, to their first battle, and to new equipment.</summary>
public sealed partial class MainModuleMediator
{
    /// <summary>Sentences of the guide: about the hero's name, about the islands, and about equipment that the player has found.</summary>
    private const int NameSentence = 15, IslandsSentence = 17, NewClothesSentence = 20;

    /// <summary>The step of the guide at which the player gets his first pet.</summary>
    private const int FirstPetStep = 3;

    /// <summary>How long a sentence of the guide is shown.</summary>
    private const float ReadingSeconds = 5;

    private static GuideManager Guides => GameLogic.Hold.Guide;

    private static bool HasNoPet => Save.PetCare.FightingPetItems.Count == 0;

    private static bool HasNewClothes => !Save.Resumption.CheckOffer() && Save.GetHaveEquips(withWorn: false).Count > 0;

    private void PointAtPages()
    {
        if (HasNewClothes)
            Point(Guides.mEquip, PAGE_TYPE.EQUIP);
        Point(Guides.mWord, PAGE_TYPE.WORD);

        void Point(GuideManager.GuideUIBase guide, PAGE_TYPE page) =>
            guide.AddNext(0, Home.mPageDatas[(int)page].Button, () => ClickPage(page), WindowID.WindowID_Main, WindowID.WindowID_Main);
    }

    /// <summary>Tells the guides that the player has opened a page, since one of them may have pointed there.</summary>
    private static void UpdateGuides(int page)
    {
        if (page == (int)PAGE_TYPE.TRIBE)
            Guides.TryGuideWordAgain();
        else if (page == (int)PAGE_TYPE.EQUIP)
        {
            Guides.mEquip.CurrentOver(index: 0);
            Guides.mEquip.TryGoNext(index: 1);
        }
        else if (page == (int)PAGE_TYPE.WORD && Save.GetBattleGuideAgain() == GuideManager.IsLedToBattle)
        {
            Save.SetBattleGuideAgain(GuideManager.HasFoughtAgain);
            Guides.mWord.CurrentOver(index: 1);
        }
        else if (page == (int)PAGE_TYPE.WORD)
        {
            Save.mGuideData.SetIndex(1);
            Guides.mWord.CurrentOver(index: 0);
            Guides.mWord.TryGoNext(index: 1);
        }
    }

    /// <summary>
    /// Takes the hand away from a house when a link has led past it to a window, which could not be touched beneath the hand. It points
    /// again when the window has closed.
    /// </summary>
    private static void MakeWay(WindowID id, IReadOnlyList<WindowID> open)
    {
        if (Save.IsGuideNow && Guides.mTribe.IsGuiding() && UIResourceDefine.GetWindowData(id)?.Place == WindowPlace.InTurn)
            Guides.HideRing();
    }

    /// <summary>Asks for the hero's name if he has none yet.</summary>
    private static void TryStartGuideName()
    {
        if (!Save.NeedsName)
            return;
        if (Save.GetLevel() <= 1 && Guides.GetNeedGuide())
            Guides.ShowGuideChat(NameSentence, canTapToClose: true, openDelaySeconds: 1, ReadingSeconds);
        else
            WindowUI.ShowWindow(WindowID.WindowID_CreateName);
    }

    private static void TryStartGuideWord()
    {
        if (Save.IsNamed && HasNoPet && Guides.GetNeedGuide() && !Save.Resumption.CheckOffer())
            Guides.ShowGuideChat(IslandsSentence, canTapToClose: true, openDelaySeconds: 0, ReadingSeconds);
        else
            Guides.TryGuideWordAgain();
    }

    public static void TryStartGuideEquip()
    {
        if (!HasNewClothes)
            return;
        Guides.mEquip.StartGuide();
        if (Guides.mEquip.CheckGuide())
            Guides.ShowGuideChat(NewClothesSentence, canTapToClose: true, openDelaySeconds: 0, ReadingSeconds);
    }
}
