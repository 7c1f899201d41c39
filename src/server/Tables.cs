namespace Tessin.Server;

/// <summary>The server's database: which rows it keeps, and how the rest of the server finds them.</summary>
static class Tables
{
    static readonly Type[] kept =
    [
        typeof(Player), typeof(Token), typeof(KeptAnswer), typeof(Tally), typeof(MasterEdition), typeof(SigningKey),
        typeof(Friendship), typeof(Petition), typeof(Battle), typeof(StageRecord), typeof(Standing), typeof(LeagueMatch), typeof(MissionResult), typeof(Purchase),
        typeof(UserItem), typeof(UserAccessory), typeof(UserTutorialStatus), typeof(UserCharacter), typeof(UserCharacterCard), typeof(UserCharacterPart),
        typeof(UserTeamMember), typeof(UserCharacterLoveStory), typeof(UserCharacterCardStory), typeof(UserCharacterBirthdayStory),
        typeof(UserGrowthTreeCellStatus), typeof(UserGrowthUnlockedStatus), typeof(UserQuestStageProgress), typeof(UserShopJobSpace),
        typeof(UserPresent), typeof(UserPresentReceivedHistory),
    ];

    public static void Prepare(Database db)
    {
        db.Execute("CREATE TABLE IF NOT EXISTS LastId (Name TEXT PRIMARY KEY, Id INTEGER)");
        foreach (var type in kept)
        {
            var map = RowMap.Of(type, plain: true);
            var present = db.QueryGeneric($"PRAGMA table_info({type.Name})").Select(column => (string)column[1]!).ToHashSet();
            if (present.Count == 0) db.Execute(map.CreateSql);
            // A row class may have grown since the file was made. Old rows get what a new one begins with.
            else foreach (var column in map.Columns.Where(column => !present.Contains(column.Name)))
            {
                db.Execute($"ALTER TABLE {type.Name} ADD COLUMN {column.Name} {column.SqlType}");
                db.Execute($"UPDATE {type.Name} SET {column.Name} = ?", type.GetProperty(column.Name)!.GetValue(Activator.CreateInstance(type)));
            }
            if (map.Find("UserId") != null) db.Execute($"CREATE INDEX IF NOT EXISTS {type.Name}OfUser ON {type.Name} (UserId)");
        }
        // Looked for at every request.
        db.Execute($"CREATE INDEX IF NOT EXISTS TokenByHash ON {nameof(Token)} ({nameof(Token.Hash)})");
    }

    extension(Database db)
    {
        /// <summary>All or nothing. Other requests wait.</summary>
        public T Transact<T>(Func<T> work)
        {
            db.Begin();
            try
            {
                var result = work();
                db.Commit();
                return result;
            }
            catch
            {
                db.Rollback();
                throw;
            }
        }

        public T? Find<T>(long id) where T : KeyedEntity, new() => db.First<T>("Id = ?", id);
        public T? First<T>(string condition, params object?[] args) where T : KeyedEntity, new() => db.Where<T>(condition + " LIMIT 1", args).FirstOrDefault();
        public List<T> Where<T>(string condition, params object?[] args) where T : KeyedEntity, new() =>
            db.Query<T>($"SELECT * FROM {typeof(T).Name} WHERE {condition}", args);
        public List<T> Of<T>(long userId) where T : KeyedEntity, new() => db.Where<T>("UserId = ? ORDER BY Id", userId);
        public long Count<T>(string condition, params object?[] args) => (long)db.QueryGeneric($"SELECT COUNT(*) FROM {typeof(T).Name} WHERE {condition}", args)[0][0]!;

        /// <summary>Gives the row a new number unless it has one. Those of deleted rows never come back, since a device may still know them.</summary>
        public T Add<T>(T row) where T : KeyedEntity
        {
            if (row.Id == 0) row.Id = (long)db.QueryGeneric($"""
                INSERT INTO LastId SELECT '{typeof(T).Name}', COALESCE(MAX(Id), 0) + 1 FROM {typeof(T).Name} WHERE true
                ON CONFLICT (Name) DO UPDATE SET Id = MAX(Id + 1, excluded.Id) RETURNING Id
                """)[0][0]!;
            db.Insert(row);
            return row;
        }
    }
}
