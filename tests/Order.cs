using Xunit.v3;

// Otherwise the order would depend on the folder in which the project lies, and a failure might not come again elsewhere.
[assembly: TestCollectionOrderer<UnorderedTestCollectionOrderer>]
[assembly: TestClassOrderer<UnorderedTestClassOrderer>]
[assembly: TestMethodOrderer<UnorderedTestMethodOrderer>]
[assembly: TestCaseOrderer<UnorderedTestCaseOrderer>]
