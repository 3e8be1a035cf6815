using Game.Battle;
using Screens.Home;

namespace Screens.Equipment;

public sealed partial class TribeCharCtrl
{
    private const float Lowest = 350, Highest = 1080;

    private bool isStarPanelAsked;

    /// <summary>Opens the panel of stars, after <see cref="OnOpen(int)"/> has made room for it.</summary>
    public void CreateStarUpPanel()
    {
        IsStarUp = true;
        UpdateSuitAttribute();
        if (mStarUpCtrl is { } made)
        {
            Open(made);
            return;
        }

        if (isStarPanelAsked)
            return;
        isStarPanelAsked = true;
        Singletons.Get<Templates>().Load("UIPanel/equipstarupuipanel", view =>
        {
            GameTools.SetParentNormal(view.Transform, mStarparent.Transform);
            mStarUpCtrl = view.GetComponentInChildren<EquipStarUpUICtrl>(alsoInactive: true);
            mStarUpCtrl?.Init();
            if (IsStarUp && mStarUpCtrl is { } stars)
                Open(stars);
        });

        void Open(EquipStarUpUICtrl stars)
        {
            stars.onClickCall = UpdateStarUpShow;
            stars.Open();
            stars.OnLanguageChange();
            stars.SetIndex(Math.Max(0, chosenSlot));
        }
    }

    public void StarUpCallBack() => UpdateEquipsList();

    public void OnClickLevel() => OnClickInfo();

    /// <summary>Lets the finger scroll the bag and the pages around it, or holds them.</summary>
    public void SetScrollEnable(bool value)
    {
        mScrollRectBase.UseDrag = value;
        if (mScrollRectBase.SceneObject.GetComponent<MainUIScrollRectInsideCtrl>() is { anotherScrollRect: { } pages })
            pages.UseDrag = value;
    }

    /// <summary>Brings the chosen piece to where a thumb does not cover it.</summary>
    public void UpdateChooseCardScrollView()
    {
        if (clickedCell is not { } cell)
            return;
        var screen = Singletons.Get<UiScreen>().Size.Y;
        var hidden = mScrollRectBase.Content!.Size.Y - mScrollRectBase.Rect.Size.Y;
        var height = (cell.Transform.Position.Y / screen + 0.5f) * GameLogic.DesignHeight;
        var distance = (Math.Clamp(height, Lowest, Highest) - height) * screen / GameLogic.DesignHeight;
        if (distance != 0 && hidden > 0)
            mScrollRectBase.Goto(Math.Clamp(mScrollRectBase.VerticalPosition - distance / hidden, 0, 1), playanimation: true);
    }

    private void UpdateStarUpShow() => SlotAt(chosenSlot)?.SetUpShow(mStarUpCtrl?.CanCanCombine() == true);
}
