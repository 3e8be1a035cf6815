namespace Client;

/// <summary>Goes with <see cref="GLOBAL_EVENT_TYPE.AREA_ENTER"/> and <see cref="GLOBAL_EVENT_TYPE.AREA_EXIT"/>.</summary>
/// <param name="exitArea">The area that was left.</param>
/// <param name="enterArea">The area that was entered.</param>
/// <param name="enterAreaConfig">The table row of that area.</param>
public sealed record EnterAreaArgs(int exitArea, int enterArea, RowData? enterAreaConfig, bool isFirstEnter);

/// <summary>Says that somebody aims at another object: the ids of the old and the new one.</summary>
public sealed record TargetChangeArgs(uint old, uint current);
