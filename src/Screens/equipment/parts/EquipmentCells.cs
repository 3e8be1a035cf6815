namespace Screens.Equipment;

/// <summary>Makes the cells and lines for equipment that several screens use.</summary>
public static class EquipmentCells
{
    extension(UIResourceCreator creator)
    {
        [ForScripts]
        public EquipGemOne? GetEquipGemOne(Transform? parent, Action<EquipGemOne?>? onLoaded = null) =>
            creator.Get("UIPanel/CharUI/equipgemone", parent, onLoaded);

        [ForScripts]
        public EquipInfoAttributeOne? GetEquipAttrItem2(Transform? parent, Action<EquipInfoAttributeOne?>? onLoaded = null) =>
            creator.Get("UIPanel/MainUI/StarUp/attributecopyitem", parent, onLoaded);

        [ForScripts]
        public EquipStarAttributeOne? GetEquipStarAttrItem(Transform? parent, Action<EquipStarAttributeOne?>? onLoaded = null) =>
            creator.Get("UIPanel/MainUI/StarUp/StarattributeOne", parent, onLoaded);

        [ForScripts]
        public EquipInfoAttributeOne? GetEquipAttrItem(Transform? parent, Action<EquipInfoAttributeOne?>? onLoaded = null) =>
            creator.Get("UIPanel/CharUI/EquipInfoAttributeOne", parent, onLoaded);

        [ForScripts]
        public EquipStarAttributeOne? GetEquipStarAttrOne(Transform? parent, Action<EquipStarAttributeOne?>? onLoaded = null) =>
            creator.Get("UIPanel/CharUI/EquipStarAttributeOne", parent, onLoaded);

        public RecastEquipOne? GetRecastEquipOne(Transform? parent, Action<RecastEquipOne?>? onLoaded = null) =>
            creator.Get("UIPanel/MainUI/RecastEquipOne", parent, onLoaded);

        public StarUpEquipOne? GetStarUpEquipOne(Transform? parent, Action<StarUpEquipOne?>? onLoaded = null) =>
            creator.Get("UIPanel/MainUI/StarUp/EquipItemOne", parent, onLoaded);

        [ForScripts]
        public EquipInfoContentOne? GetEquipContentItem(Transform? parent, Action<EquipInfoContentOne?>? onLoaded = null) =>
            creator.Get("UIPanel/MainUI/EquipNew/EquipInfoContentPanel", parent, onLoaded);
    }
}
