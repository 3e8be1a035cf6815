namespace Screens.Temple;

/// <summary>Loads the rows of the lists in the realm of the gods.</summary>
public static class TempleCells
{
    extension(UIResourceCreator creator)
    {
        [ForScripts]
        public GodsPunishItem? GetGodsPunishItem(Transform? parent, Action<GodsPunishItem?>? onLoaded = null) =>
            creator.Get("UIPanel/MainUI/Tribe/GodsPunishItem", parent, onLoaded);

        public GodsPunishClause? GetGodsPunishClause(Transform? parent, Action<GodsPunishClause?>? onLoaded = null) =>
            creator.Get(GodsPunishClause.View, parent, onLoaded);
    }
}
