namespace ClientLogic;

/// <summary>Single cells that the game server changes while the game runs. Nothing is written to a file.</summary>
public sealed partial class LogicClientConfig
{
    /// <summary>
    /// Replaces one cell, written as its author would. What does not exist is passed over; a text that does not fit its
    /// column leaves 0 or nothing in the cell.
    /// </summary>
    public void UpdateTableData(string tableName, int rowIndex, string colIndexName, string colValue)
    {
        if (GetTable(tableName) is not { } table || table.GetRow(rowIndex) is not { } row)
            return;
        var column = table.ColHeader.FindIndex(header => header.valueName == colIndexName);
        if (column < 0)
            return;
        var keepTexts = MainTable?.GetRow(tableName)?.GetBool("ConvertToInt", defaultValue: false) ?? false;
        var type = table.ColHeader[column].valueType;
        if (TableConverter.StorageTypeOf(type, keepTexts) is null)
            return;
        var converter = new TableConverter(Texts, new(), keepTexts);
        if (!converter.OnParseString(type, column == 0, rowIndex, colValue, out var cell))
            Debug.LogWarning($"The server's '{colValue}' does not fit column {colIndexName} of table {tableName}.");
        if (cell is int number)
            row.UpdateUshortValue(colIndexName, number);
        else if (cell is string text)
            row.UpdateStringValue(colIndexName, text);
        else
            row.UpdateObjectValues(colIndexName, cell);
    }
}
