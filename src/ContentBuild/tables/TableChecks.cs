/*
 * Checks the tables in two passes and adds what it finds to the job's errors. The first pass holds
 * each column and cell against the schema of its table's rows. The second builds typed models over
 * the same store and compares whole rows and tables, but runs only if the first refused nothing.
 * Two fields carry findings from one pass to the other and are not reset, so each run needs a new
 * instance.
 */
using ClientLogic;
using ClientLogic.Common.ConfigBase;
using TableTool;

namespace ContentBuild;

/// <summary>Finds all faults in tables whose files can be read: columns that the game does not know, and wrong cells and rows.</summary>
internal sealed class TableChecks(ContentJob job, LogicClientConfig store, TextTables textTables)
{
    private readonly CellChecks cells = new(store);

    /// <summary>Cells that name what is not there. What else is wrong with them comes of that.</summary>
    private readonly HashSet<(string Table, RowData? Row, string? Column)> deadEnds = [];

    /// <summary>Whether all cells have the form that the checks of whole rows rely on.</summary>
    private bool areRowsReadable = true;

    public void Run()
    {
        foreach (var table in store.GetTableNames().Select(store.GetTable).OfType<ConfigTable>())
            if (table.name is not LanguageTable.Name)
                Check(table);
        // A cell that names something missing does not stop the run here: it goes through Report
        // alone and leaves the flag true.
        if (!areRowsReadable)
            return;
        Programs.Register();
        var tables = new LocalModelManager(store);
        TableFault[] faults =
        [
            .. StructureChecks.Run(tables),
            .. BlowChecks.Run(tables),
            .. new NeighbourChecks(tables).Run(),
            .. ClassChecks.Run(tables),
            .. new NameChecks(tables).Run(),
            .. new ResourceChecks(tables, new() { Root = job.Content }).Run(),
            .. new ThingChecks(tables).Run(),
            .. new TwinChecks(tables, job.Content).Run(),
            .. new TimingChecks(tables).Run(),
            .. new FindListChecks(tables).Run(),
        ];
        // Table, row and column must all match for a fault to be dropped. Faults about a whole
        // table or column stay, because dead ends have both a row and a column.
        foreach (var fault in faults.Where(fault => !deadEnds.Contains((fault.Table, fault.Row, fault.Column))))
            Report(store.GetTable(fault.Table)!, fault.Row, fault.Column, fault.Text);
    }

    private void Check(ConfigTable table)
    {
        if (RowSchema.Find(table.name) is not { } schema)
        {
            Refuse(table, row: null, column: null,
                $"Nothing reads the table {table.name}: describe its rows with a class marked [TableRow(\"{table.name}\")].");
            return;
        }

        if (table.ColHeader[0].valueName != schema.Key)
            Refuse(table, row: null, table.ColHeader[0].valueName, $"The first column is {schema.Key}, by which the rows are found.");
        foreach (var column in table.ColHeader)
            CheckColumn(table, schema, column);
    }

    private void CheckColumn(ConfigTable table, RowSchema schema, ValueInfo column)
    {
        var name = column.valueName;
        if (!schema.Columns.TryGetValue(name, out var field))
        {
            Refuse(table, row: null, name, $"Nothing reads the column {name}.");
            return;
        }

        // Leaving here gives one fault for the column instead of one for each of its rows.
        if (!RowSchema.CanRead(field, column.valueType))
        {
            var wantedType = RowSchema.CellTypeOf(field).Name;
            Refuse(table, row: null, name, $"The column {name} is read as {wantedType}, which {column.valueType} does not give.");
            return;
        }

        foreach (var row in table.AllData)
        {
            var faults = cells.FaultsIn(row, column, field).ToList();
            // The source text is asked because the number read from an empty cell is 0, just like
            // a written 0.
            if (schema.CanBeNone(field) && textTables.TextOf(table, row, name) == "")
                faults.Add("An empty cell is 0 here: write that, or -1 for none.");
            foreach (var fault in faults)
                Refuse(table, row, name, fault);
            // Targets are looked up only for a cell without faults, since a malformed one gives no
            // number to follow.
            foreach (var missing in faults is [] ? cells.MissingFor(row, column, field) : [])
            {
                deadEnds.Add((table.name, row, name));
                Report(table, row, name, missing);
            }
        }
    }

    private void Refuse(ConfigTable table, RowData? row, string? column, string text)
    {
        areRowsReadable = false;
        Report(table, row, column, text);
    }

    private void Report(ConfigTable table, RowData? row, string? column, string text)
    {
        var (file, line, cell) = textTables.PlaceOf(table, row, column);
        // A place without a cell still needs a column of at least 1: 0 becomes 1, while 3 stays 3.
        job.Error(file, line, text, Math.Max(1, cell));
    }
}
