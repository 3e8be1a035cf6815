namespace TableTool;

/// <summary>One room of a chapter: how strong its monsters and traps are. The rows of a chapter's table are its rooms in order.</summary>
[TableRow]
public sealed partial class Stage_Level_chapter
{
    public string? RoomID;
    public string? Notes;
    [AttributeTexts] public string[]? Attributes, MapAttributes; // of the monsters, of the traps
    public int StandardDefence = -1;
    public string[]? RoomIDs, RoomIDs1;
}

/// <summary>The rooms of one chapter.</summary>
public class Stage_Level_chapterBaseModel(LocalModelManager tables, int chapter)
    : LocalModel<Stage_Level_chapter, string>(tables, $"Stage_Level_chapter{chapter}");
