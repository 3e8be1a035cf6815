namespace Game.Services;

/// <summary>The tutorial. As long as there is none, everybody has been through it.</summary>
public sealed class GuideManager
{
    // LATER: the tutorial: dialogues, the pointer at doors, and the rings around buttons

    /// <summary>The tutorial of one feature.</summary>
    public sealed class GuideUIBase
    {
        /// <summary>0 not begun, 1 begun, 2 showing, 3 over.</summary>
        public int process => 3;
    }

    public GuideUIBase mCard { get; } = new();

    public GuideUIBase mEquip { get; } = new();

    public GuideUIBase mBaby { get; } = new();

    public GuideUIBase mWord { get; } = new();

    public GuideUIBase mTribe { get; } = new();

    /// <summary>Whether the player still has to learn how to fight.</summary>
    public bool GetNeedGuide() => false;

    /// <summary>Whether the first monsters attack already.</summary>
    public bool GetFlowerAttack() => true;

    public void Init()
    {
    }

    public void DeInit()
    {
    }

    public void RsetGuideBattle()
    {
    }

    public void GuideBattleNext(int roomID)
    {
    }

    public void SaveBattleGuide()
    {
    }

    public void ShowGuideChat(int index, bool show_click, float delay_show, float delay)
    {
    }

    public void LoadGuideObj()
    {
    }

    public void RemoveLastGuide()
    {
    }
}
